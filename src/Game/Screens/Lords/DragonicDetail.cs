/*
 * Shows one skill as a row that is either open or closed. The constructor builds the parts once
 * and scales them from the row's height; SetInfo then switches them on and off, so the same row
 * can be given another skill later. A closed row swaps the mana cost and the details mark for a
 * panel that says what is missing: a level for a locked skill, a wider bowl for one that costs too
 * much.
 */
namespace Emberwild.Game;

/// <summary>One of a lord's skills in full: what it does and costs, or what opens it. The round mark tells every detail.</summary>
public sealed class DragonicDetail : Panel
{
    private readonly RoundIcon icon = new("") { Touchable = false }, details = new("IconInfo", "BtnRound", "Details");
    private readonly Picture padlock = new("IconLock");
    private readonly Label title, desc, unlockInfo = new("labelSmall") { Colour = "warn", Align = 0.5f, Box = Box.Fill(10, 0, 10) };
    private readonly Panel closed = new("SubTab") { Box = Box.AroundPin(1, 0.5f, -92, 0, 154, 38) };
    private readonly ManaCost mana = new();
    private readonly (Box Open, Box Closed) textBoxes;
    private LordDragonic? dragonic;

    /// <param name="isLarge">112 high with the mark, 85 without</param>
    public DragonicDetail(bool isLarge) : base("ListRow")
    {
        // Everything follows from the height: 112 puts the text at about 128 and the icon's middle
        // at about 64, 85 puts them at about 97 and 48.
        float high = isLarge ? 112 : 85, left = high * 1.14f, middle = high * 0.57f;
        title = new Label(isLarge ? "heading" : "label").At(left, high * 0.27f, 0, 380);
        desc = new(isLarge ? "body" : "caption") { Wraps = true, AlignDown = 0 };
        // The right margin keeps the text clear of the cost and mark, of the cost alone in a small
        // row, or of the closed panel.
        textBoxes = (Box.Fill(left, high * 0.42f, isLarge ? 190 : 90, 2), Box.Fill(left, high * 0.42f, 180, 2));
        icon.Box = Box.Around(middle, high / 2, high * 0.83f, high * 0.83f);
        padlock.At(middle, high / 2, high * 0.36f);
        mana.Box = Box.AroundPin(1, 0.5f, isLarge ? -118 : -46, 0, 50, 50);
        details.Box = Box.AroundPin(1, 0.5f, -46, 0, 48, 48);
        // Reads the field at the press, so it opens the skill set last. SetInfo hides the mark on
        // a closed row.
        details.Do = () => CharacterSkillDetailPopup.Open(dragonic!.CharSkill, dragonic.IconDragonic);
        closed.Children.Add(unlockInfo);
        Children.Add([icon, padlock, title, desc, closed, mana]);
        if (isLarge) Children.Add(details);
    }

    /// <summary>An empty place hides.</summary>
    public void SetInfo(LordDragonic? skill)
    {
        dragonic = skill;
        Active = skill is not null;
        if (skill is null) return;
        Sprite = skill.Lock ? "ListRowDone" : "ListRow";
        icon.Icon = skill.IconDragonic;
        icon.IconOpacity = skill.Lock ? 0.35f : 1;
        // Measured against the lord who leads now, whoever owns the skill. A cost of 8 needs a
        // wider bowl at a maximum of 7 but not at 8; without a current lord the comparison is
        // false.
        bool needsBowl = !skill.Lock && skill.ManaCost > DragonLordsData.Instance.CurrentDragonLord?.Mana.ManaMax;
        padlock.Active = skill.Lock;
        closed.Active = skill.Lock || needsBowl;
        mana.Active = details.Active = !closed.Active;
        mana.Amount = skill.ManaCost;
        title.Words = Words.From(() => skill.CharSkill.Title);
        desc.Words = Words.From(() => CharacterSkillDetailPopup.OnPanel(skill.SkillDesc));
        desc.Box = closed.Active ? textBoxes.Closed : textBoxes.Open;
        title.Colour = skill.Lock ? "muted" : null;
        desc.Colour = skill.Lock ? "muted" : "creamSoft";
        unlockInfo.Words = needsBowl ? T("UI/LordSkill_Bowl", skill.ManaCost) : T("UI/LordSkill_OpensAt", skill.OpenLv);
    }
}
