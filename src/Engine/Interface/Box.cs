using System.Numerics;

namespace Emberwild.Engine;

/// <summary>How a widget lies in its parent. From and To are shares of the parent's size: where they differ it stretches, and Size is added to that.</summary>
public readonly record struct Box(Vector2 From, Vector2 To, Vector2 Pivot, Vector2 Offset, Vector2 Size)
{
    public static Box At(float x, float y, float width = 0, float height = 0) => new(default, default, default, new(x, y), new(width, height));

    /// <summary>A fixed size around a point of the parent, given in shares; the widget's own same point lies there.</summary>
    public static Box Pinned(float shareX, float shareY, float x, float y, float width = 0, float height = 0) =>
        new(new(shareX, shareY), new(shareX, shareY), new(shareX, shareY), new(x, y), new(width, height));

    /// <summary>As <see cref="Pinned"/>, but the widget's own middle lies there.</summary>
    public static Box AroundPin(float shareX, float shareY, float x, float y, float width = 0, float height = 0) =>
        new(new(shareX, shareY), new(shareX, shareY), new(0.5f), new(x, y), new(width, height));

    public static Box Centre(float width = 0, float height = 0, float x = 0, float y = 0) => Pinned(0.5f, 0.5f, x, y, width, height);

    public static Box Around(float x, float y, float width = 0, float height = 0) => new(default, default, new(0.5f), new(x, y), new(width, height));

    public static Box Fill(float left = 0, float top = 0, float right = 0, float bottom = 0) =>
        new(default, Vector2.One, default, new(left, top), new(-left - right, -top - bottom));

    public static Box Across(float y, float height, float left = 0, float right = 0) =>
        new(default, new(1, 0), default, new(left, y), new(-left - right, height));

    /// <summary>The same at the lower edge.</summary>
    /// <param name="up">from there</param>
    public static Box AcrossFoot(float up, float height, float left = 0, float right = 0) =>
        new(new(0, 1), Vector2.One, new(0, 1), new(left, -up), new(-left - right, height));
}
