namespace Emberwild.Game;

/// <summary>The signs of the buffs on somebody, side by side. Those that come when there is no room aren't shown.</summary>
public sealed class BuffArea : Widget
{
    private const int Most = 10;
    private const float Step = 22, Side = 21;

    /// <summary>They begin at the left edge instead of gathering in the middle.</summary>
    public bool FromLeft { get; set; }

    /// <summary>A buff of the same kind takes the place of the one before.</summary>
    public void Refresh(BuffInstance buff)
    {
        BuffIcon? free = null;
        for (int i = 0; i < Children.Count; i++)
        {
            var icon = (BuffIcon)Children[i];
            if (icon.BuffData?.Info == buff.Info)
            {
                icon.SetBuff(buff);
                return;
            }
            if (!icon.Active) free ??= icon;
        }
        if (free is null && Children.Count < Most) Children.Add(free = new BuffIcon());
        free?.SetBuff(buff);
    }

    public void Remove(BuffInstance buff)
    {
        for (int i = 0; i < Children.Count; i++)
        {
            var icon = (BuffIcon)Children[i];
            if (icon.BuffData != buff) continue;
            icon.ResetBuff();
            Children.Move(icon, Most);
            return;
        }
    }

    public void Clear()
    {
        for (int i = 0; i < Children.Count; i++) ((BuffIcon)Children[i]).ResetBuff();
    }

    protected override void Arrange()
    {
        int shown = 0;
        for (int i = 0; i < Children.Count; i++) if (Children[i].Active) shown++;
        float x = FromLeft ? 0 : (Width - shown * Step) / 2;
        for (int i = 0; i < Children.Count; i++)
        {
            if (!Children[i].Active) continue;
            ((Widget)Children[i]).Put(x, 0, Side, Side);
            x += Step;
        }
    }
}
