namespace Emberwild.Game;

/// <summary>Changes the frame of a button while something is missing for it, such as money. It can still be pressed.</summary>
public sealed class ButtonColor : Component
{
    /// <summary>Without one it is the button itself.</summary>
    public Picture? FrameBtn { get; init; }
    public required string SpriteFrameNormal { get; init; }
    public string SpriteFrameShortage { get; init; } = "BtnDisabled";

    public void SetDisable() => Frame(SpriteFrameShortage);

    private void Frame(string sprite)
    {
        if ((FrameBtn ?? Node as Picture) is { } frame) frame.Sprite = sprite;
    }
}
