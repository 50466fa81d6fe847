using SkiaSharp;

namespace Emberwild.Game;

/// <summary>Some of the player's dragons, still small, who live in a picture. Who has fewer than there are places leaves some empty.</summary>
public static class Strollers
{
    private const float Size = 0.84f;

    /// <summary>They stroll about.</summary>
    /// <param name="rangeX">how far each goes in all</param>
    /// <param name="places">where they stand at first</param>
    public static IEnumerable<FigureView> Make(float rangeX, float rangeDown, params (float X, float Y)[] places) => Codes(places.Length).Select((code, i) =>
    {
        var friend = new FigureView(code + "_01") { Zoom = Size, Flipped = i == 1, Box = Box.At(places[i].X, places[i].Y) };
        Walkable walk = new() { RefSpine = friend, SecondsToWait = 2 };
        friend.Add(walk);
        friend.Loaded += _ =>
        {
            walk.PrepareWalking(rangeX, rangeDown);
            walk.StartWalking();
        };
        return friend;
    });

    /// <summary>They fly from place to place, hunt where they land and are proud of it.</summary>
    /// <param name="ground">where they may land</param>
    public static IEnumerable<SpineForUI> Hunt(SKRect ground, params (float X, float Y)[] places) => Codes(places.Length).Select((code, i) =>
    {
        var (x, y) = places[i];
        var friend = new SpineForUI { Box = Box.At(x, y) };
        friend.SetScale(Size);
        friend.FlipX(i == 1);
        var life = friend.Add(new SpineForUIController { RefSpine = friend, Room = new(ground.Left - x, ground.Top - y, ground.Right - x, ground.Bottom - y) });
        friend.Arrived += life.StartAI;
        friend.ChangeDragonSpineAssetAni(code, EEvolution.Hatch, "idle");
        return friend;
    });

    /// <summary>Who is drawn twice makes room for another: nobody walks beside herself.</summary>
    public static string[] Codes(int most)
    {
        var dragons = DragonsData.Instance;
        int count = Math.Min(most, dragons.GetDragonCount(EAttr.None));
        return [.. dragons.GetRandomDragonCode(count).Union(dragons.DragonObjectDic.Values.Select(static one => one.Code)).Take(count)];
    }
}
