/*
 * Shows up to six level gifts of a dragon in a row and counts the active ones. SetInfo looks the
 * list up by dragon id and hands each Gift its entry or null. The Gift keeps the entry and whether
 * it is open, and Tell reads both later to build the explanation.
 */
namespace Emberwild.Game;

/// <summary>The lasting gifts that a dragon's levels bring, those that are reached with a tick. Each tells what it gives. 314 x 136.</summary>
public sealed class DragonLevelBuffBtnUI : Door
{
    private const int Most = 6;
    private const float Step = 49.5f;

    /// <summary>
    /// Middles run from 33 to 280.5 in steps of 49.5; each gift is 48.5 wide, which leaves a gap of
    /// 1.
    /// </summary>
    private readonly Gift[] gifts = [.. Enumerable.Range(0, Most).Select(static i => new Gift(i) { Box = Box.Around(33 + i * Step, 82, Step - 1, 70) })];

    public DragonLevelBuffBtnUI() : base(T("UI/DragonManagement_LevelBuff"), "LevelGifts")
    {
        Note.Colour = "goldLight";
        Children.Add(gifts);
    }

    public void SetInfo(Dragon dragon)
    {
        // A dragon without an entry gets an empty list: all six gifts are hidden and the count is
        // 0.
        var buffs = DragonsData.Instance.DragonLevelBuffInfoDic.GetValueOrDefault(dragon.Id) ?? [];
        for (int i = 0; i < Most; i++) gifts[i].Show(i < buffs.Count ? buffs[i] : null, dragon);
        Note.Text = $"{buffs.Count(buff => buff.IsActive(dragon.Lv, dragon.Evol))}";
    }

    private sealed class Gift : Button
    {
        private readonly Picture check = new Picture().At(24, 19, 38);
        private readonly Label level = new Label("labelSmall").At(24, 55, 0.5f, 48);
        private readonly Glow glow = new Glow("#FFC63C", 0.9f) { Active = false }.Around(24, 19, 44, 44);
        private LevelBuffInfo? gift;
        private bool isOpen;

        public Gift(int number) : base("", $"Gift{number}")
        {
            Children.Add([glow, check, level]);
            // Tell is handed over as a method, so the text comes from the gift held when it is
            // called; at this point there is none yet.
            Explainer explainer = new(Tell) { Shown = on => glow.Active = on };
            Add(explainer);
            Do = explainer.Show;
        }

        public void Show(LevelBuffInfo? shown, Dragon dragon)
        {
            (gift, Active) = (shown, shown is not null);
            // A hidden gift keeps its old tick and level, and Tell gives null for it.
            if (gift is null) return;
            isOpen = gift.IsActive(dragon.Lv, dragon.Evol);
            check.Sprite = isOpen ? "CheckOn" : "CheckOff";
            level.Text = Numbers.Whole(gift.activeLv);
            level.Colour = isOpen ? "goldLight" : "faint";
        }

        private Explanation? Tell() => gift is null ? null : new(T(gift.name), gift.Describe(UIColors.PaperValue), T("UI/LevelGift_Stays"), Needs(gift))
        {
            Icon = $"{gift.type}", Widest = 372,
        };

        private Label Needs(LevelBuffInfo row)
        {
            // The words read the row passed in, not the field, so a later Show can't swap the gift
            // beneath them.
            var words = Words.From(() => $"Lv.{Numbers.Whole(row.activeLv)} {EnumUtils.ToLocalizedString(row.activeEvolution)}");
            return new("paperBody", words) { Align = 1, Colour = isOpen ? "paperInkSoft" : "paperLink" };
        }
    }
}
