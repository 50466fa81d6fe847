namespace Emberwild.Game;

/// <summary>Good for whatever consists of many pictures that don't overlap: those of one sheet are drawn in one go.</summary>
public static class RendererSortingHelper
{
    private sealed class Orders : Dictionary<string, int>;

    /// <summary>Names count up in the order in which the world met them.</summary>
    public static int GetSortingOrder(string name)
    {
        var world = World.Current;
        if (world.Find<Orders>() is not { } orders) world.Provide(orders = []);
        if (!orders.TryGetValue(name, out int order)) orders.Add(name, order = orders.Count);
        return order;
    }

    /// <param name="layerName">the canvas into which the node goes</param>
    public static void ApplySorting(Node node, string layerName)
    {
        var world = World.Current;
        if (world.Root.FindBelow(layerName) is Canvas layer && node.Parent != layer) node.PutInto(layer);
        var pictures = node.Children.OfType<Picture>().ToArray();
        int[] places = [.. pictures.Select(node.Children.IndexOf)];
        var sorted = pictures.OrderBy(picture => GetSortingOrder(Sprites.Of(world).Find(picture.Sprite)?.Set ?? "")).ToArray();
        for (int i = 0; i < places.Length; i++) node.Children.Move(sorted[i], places[i]);
    }
}
