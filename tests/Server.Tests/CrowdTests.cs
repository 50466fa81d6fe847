using System.Net;
using Microsoft.AspNetCore.Connections;

namespace Emberwild.Server.Tests;

/// <summary>More come than there is room for. Who plays already, and who comes from elsewhere, is to notice nothing.</summary>
public sealed class CrowdTests
{
    private static readonly IPAddress Loud = IPAddress.Parse("10.0.0.1"), Quiet = IPAddress.Parse("10.0.0.2");

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void However_many_lines_one_house_opens_others_find_in(bool greet)
    {
        const int Room = 6;
        var doors = new Doors(greet ? int.MaxValue : Room, Room);
        Line[] Come(IPAddress house, int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            var line = new Line { RemoteEndPoint = new IPEndPoint(house, 1) };
            doors.Guard(connection =>
            {
                if (greet) doors.LetIn(connection.Features.Get<Doors.Caller>()!);
                return new TaskCompletionSource().Task;
            })(line);
            return line;
        })];
        Line[] early = Come(Quiet, 1), crowd = Come(Loud, 3 * Room), late = Come(Quiet, 2);
        Assert.DoesNotContain(early.Concat(late), static line => line.IsCut);
        Assert.Equal(Room - 3, crowd.Count(static line => !line.IsCut));
        Assert.Equal((2 * Room + 3, 0), (doors.CountSentAway(), doors.CountSentAway()));
    }

    private sealed class Line : DefaultConnectionContext
    {
        public bool IsCut { get; private set; }
        public override void Abort(ConnectionAbortedException reason) => IsCut = true;
    }
}
