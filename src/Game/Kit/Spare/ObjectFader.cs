namespace Emberwild.Game;

public enum EFadeType { In, Out }

/// <summary>Good for parts of a screen that come and go as one: fades several nodes in or out together.</summary>
public sealed class ObjectFader : ZelmarAction
{
    private bool played;

    public EFadeType Type { get; init; }
    public Node[] UIGraphicArray { get; init; } = [];
    public float Delay { get; init; }
    public float Duration { get; init; } = 1;
    public bool AutoPlay { get; init; }

    protected override void Start()
    {
        if (AutoPlay) Play();
    }

    /// <summary>Nothing: the nodes fade from how they are.</summary>
    public override void Ready() { }

    public override void Play() => Fade(Type == EFadeType.In ? 1 : 0);
    public override void Rewind() => Fade(Type == EFadeType.In ? 0 : 1);

    public void PlayRewind()
    {
        if (played) Rewind();
        else Play();
        played = !played;
    }

    private void Fade(float to)
    {
        foreach (var node in UIGraphicArray) node.FadeTo(to, Duration).Delay(Delay);
    }
}
