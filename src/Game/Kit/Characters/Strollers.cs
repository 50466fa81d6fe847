namespace Emberwild.Game;

/// <summary>Some of the player's dragons, still small, who stroll about in a picture.</summary>
public static class Strollers
{
    /// <param name="rangeX">how far each goes in all</param>
    /// <param name="places">where they stand at first; who has fewer dragons leaves some empty</param>
    public static IEnumerable<FigureView> Make(float rangeX, float rangeDown, params (float X, float Y)[] places)
    {
        int count = Math.Min(places.Length, DragonsData.Instance.GetDragonCount(EAttr.None));
        return DragonsData.Instance.GetRandomDragonCode(count).Select((code, i) =>
        {
            var friend = new FigureView(code + "_01") { Zoom = 0.84f, Flipped = i == 1, Box = Box.At(places[i].X, places[i].Y) };
            Walkable walk = new() { RefSpine = friend, SecondsToWait = 2 };
            friend.Add(walk);
            friend.Loaded += _ =>
            {
                walk.PrepareWalking(rangeX, rangeDown);
                walk.StartWalking();
            };
            return friend;
        });
    }
}
