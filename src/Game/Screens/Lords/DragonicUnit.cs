namespace Emberwild.Game;

/// <summary>One of a lord's skills in a row: its picture, what it costs and its name, or what opens it. 150 x 130.</summary>
public sealed class DragonicUnit : Button
{
    private readonly RoundIcon slot = new("") { Touchable = false, Box = Box.Around(75, 49, 98, 98) };
    private readonly Picture padlock = new Picture("IconLock").At(75, 47, 40);
    private readonly ManaCost mana = new() { Box = Box.Around(111, 71, 40, 40) };
    private readonly Label title = new Label("labelSmall").At(75, 115, 0.5f, 150);
    private LordDragonic? dragonic;

    public DragonicUnit(string name) : base(name: name)
    {
        Children.Add([slot, padlock, mana, title]);
        this.Explain(() => dragonic is null ? null : SkillPaper.Of(dragonic));
    }

    /// <summary>An empty place hides.</summary>
    public void SetSkillInfo(LordDragonic? skill)
    {
        dragonic = skill;
        Active = skill is not null;
        if (skill is null) return;
        slot.Icon = skill.IconDragonic;
        slot.IconOpacity = skill.Lock ? 0.3f : 1;
        padlock.Active = skill.Lock;
        mana.Active = !skill.Lock;
        mana.Amount = skill.ManaCost;
        title.Words = skill.Lock ? T("UI/LordSkill_OpensAt", skill.OpenLv) : Words.From(() => skill.CharSkill.Title);
        title.Colour = skill.Lock ? "warn" : null;
    }
}
