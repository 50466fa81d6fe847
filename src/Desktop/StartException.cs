namespace Emberwild.Desktop;

/// <summary>The game can't start, for a reason that its player can understand and mend.</summary>
internal sealed class StartException(BoxText text) : Exception(text.English)
{
    public BoxText Text => text;
}
