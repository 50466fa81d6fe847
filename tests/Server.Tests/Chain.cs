using Emberwild.Backend.Tests;
using Emberwild.Services;

namespace Emberwild.Server.Tests;

/// <summary>Numbers written one upon the other. Each is good only after the one before it, so a lost one and one that comes twice both fail what follows.</summary>
internal sealed class Chain(Player player, params DatabaseReference[] places)
{
    private const int BetweenDurable = 7;

    public int Length { get; private set; }

    public Task GoOn()
    {
        var batch = new WriteBatch { Durable = Length % BetweenDurable == 0 };
        batch.Require(places[0], Length == 0 ? Json.Null : Length);
        Length++;
        foreach (var place in places) batch.Set(place, Length);
        return player.Services.Databases.WriteAsync(batch);
    }

    /// <summary>The last one was refused.</summary>
    public void StepBack() => Length--;

    /// <summary>So many that nobody waits for yet.</summary>
    public Task[] GoOn(int count) => [.. Enumerable.Range(0, count).Select(_ => GoOn())];

    public void Check() => Assert.All(places, place => Assert.Equal(Length, player.Wait(place.ReadAsync()).Value.AsInt));
}
