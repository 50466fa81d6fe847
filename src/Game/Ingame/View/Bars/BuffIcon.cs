namespace Emberwild.Game;

/// <summary>The sign of a buff or status on somebody.</summary>
public sealed class BuffIcon : Picture
{
    private BuffInfo? shown;

    public BuffIcon() => Active = false;

    public BuffInstance? BuffData { get; private set; }

    public void SetBuff(BuffInstance buff)
    {
        BuffData = buff;
        if (shown != buff.Info) Sprite = (shown = buff.Info).id.ToString(Numbers.Culture);
        Active = true;
    }

    /// <summary>The next buff may take it.</summary>
    public void ResetBuff()
    {
        BuffData = null;
        Active = false;
    }
}
