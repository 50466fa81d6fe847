/*
 * Shows one skill slot and decides when it lights up. SetInfo, SetLock and SetAuto store what the
 * slot is, and ShowMana combines that with the mana at hand. The glow, the gold frame and the
 * calling light are set only there, so a change of lock, automatic casting or cost shows in them
 * with the next ShowMana.
 */
namespace Emberwild.Game;

/// <summary>One of the lord's skills: its picture, what it costs, and whether it is cast by itself.</summary>
public sealed class LordSkillBtn : Button
{
    private readonly Picture icon = new Picture().At(35, 34, 48),
        padlock = new Picture("IconLock").At(35, 34, 30), drop = new Picture("IconMana").At(60, 53, 31);
    private readonly Label cost = new Label("hudSmall").At(60, 56, 0.5f);
    private readonly Glow glow = new Glow("#FFC63C", 0.55f).Around(35, 35, 44, 44);
    private readonly Panel auto = new("SubTabSelected") { Children = { new Label("hudSmall", T("UI/Game_Auto")) { Align = 0.5f, Zoom = 0.94f } } };
    private int manaCost;

    public LordSkillBtn(int slot, float x, float y) : base("SkillSlot", $"LordSkill{slot}")
    {
        Box = Box.Around(x, y, 70, 70);
        // Has the button's centre but isn't its child: the plate adds it separately, beneath the
        // buttons.
        Light = new(x, y);
        Children.Add([glow, icon, padlock, drop, cost, auto]);
        auto.Box = Box.Pinned(0.5f, 0, 0, -13, 50, 23);
        SetLock(true);
        SetAuto(false);
    }

    /// <summary>Lies behind all buttons.</summary>
    public CallingLight Light { get; }

    public void SetInfo(LordDragonic skill)
    {
        manaCost = skill.ManaCost;
        icon.Sprite = skill.IconDragonic;
        cost.Text = skill.ManaCost.ToString(Numbers.Culture);
    }

    public void SetLock(bool locked)
    {
        Disabled = padlock.Active = locked;
        icon.Active = drop.Active = cost.Active = !locked;
        Opacity = locked ? 0.75f : 1;
    }

    public void SetAuto(bool on) => auto.Active = on;

    /// <summary>Dim while there is too little for it.</summary>
    /// <param name="calls">it would help now</param>
    public void ShowMana(float mana, bool calls)
    {
        // Exactly the cost is enough: 30 mana pays for a skill of 30.
        bool enough = mana >= manaCost;
        Light.Active = calls && enough && !Disabled;
        // Automatic casting keeps the glow on even while mana is short; the calling light needs
        // enough mana and an unlocked slot.
        glow.Active = auto.Active || Light.Active;
        Sprite = glow.Active ? "SkillSlotGold" : "SkillSlot";
        icon.Opacity = enough ? 1 : 0.4f;
        cost.Colour = enough ? null : "bad";
    }
}
