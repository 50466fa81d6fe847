/*
 * Shows one body part as a row and lets its button buy levels for it. SetPartsInfo draws the part
 * as it is at the dragon's current evolution and passes the dragon to the button, while SelectMode
 * changes how many levels a press buys. The button reports a purchase through OnLevelUp; the row's
 * level, bar and rates change only when SetPartsInfo is called again.
 */
namespace Emberwild.Game;

/// <summary>A part of a dragon's body: how far it is trained, what that brings, and the button that trains it. 648 x 101.</summary>
public sealed class DragonPartsUnit : Panel
{
    /// <summary>
    /// The order must match the Atk, Def and Hp values in SetPartsInfo, which are paired with it by
    /// index.
    /// </summary>
    private static readonly (string Icon, string Colour)[] Rates = [("IconStatAtk", "statAtk"), ("IconStatDef", "statDef"), ("IconStatHp", "statHp")];

    private readonly int slot;
    private readonly Picture icon = new Picture().At(54, 50, 70);
    private readonly Label title = new Label("heading").At(108, 26, 0, 150), level = new Label("number").At(456, 26, 1);
    private readonly Label many = new Label("labelSmall") { Colour = "creamSoft" }.At(556, 88, 0.5f, 156);
    private readonly ProgressBar bar = new("BarFillBlue") { FullColor = "BarFillGold", IsPlain = true, Box = Box.At(108, 42, 350, 18) };
    private readonly Label[] rates;
    private readonly EffectView effect = new("PartUp") { Waits = true, Silent = true, Zoom = 0.8f, Box = Box.At(54, 50) };
    private readonly PartsUpButton button;

    public DragonPartsUnit(int slot) : base("ListRow")
    {
        this.slot = slot;
        button = new(slot) { Box = Box.At(478, 22, 156, 56) };
        rates = [.. Rates.Select(static (rate, i) => new Label("labelSmall") { Colour = rate.Colour }.At(136 + i * 118, 79, 0, 86))];
        Children.Add([new Glow("#FFE3A0", 0.45f).Around(54, 50, 48, 46), icon, title, level, many, bar, .. rates, button, effect]);
        for (int i = 0; i < Rates.Length; i++) Children.Add(new Picture(Rates[i].Icon).At(120 + i * 118, 79, 25));
    }

    public Action OnLevelUp { set => button.OnLevelUp = value; }

    /// <summary>It was trained last.</summary>
    public bool IsChosen
    {
        set
        {
            Sprite = value ? "ListRowSelected" : "ListRow";
            button.Look = value ? Look.Gold : Look.Blue;
        }
    }

    public void SetPartsInfo(Dragon dragon)
    {
        // Slots count from 0 but the part infos from 1, hence slot + 1. Without an info the row
        // keeps what it showed before.
        if (DragonsData.Instance.FindDragonPartsInfo(slot + 1, dragon.Evol) is not { } part) return;
        int lv = dragon.GetPartsLevel(slot);
        bool isMax = lv >= part.maxLv;
        icon.Sprite = UISpriteName.GetPartsIcon(slot + 1, dragon.Evol);
        title.Words = Words.From(() => part.Name);
        level.Text = $"{Tinted($"Lv. {Numbers.Whole(lv)}", isMax ? "goldLight" : "cream")} {Tinted($"/ {Numbers.Whole(part.maxLv)}", "muted")}";
        bar.SetValue(lv, part.maxLv);
        var gain = part.GetStatsAtLevel(lv);
        float[] values = [gain.Atk, gain.Def, gain.Hp];
        // The percent format multiplies by 100: 0.125 becomes +12.5%.
        for (int i = 0; i < rates.Length; i++) rates[i].Text = values[i].ToString("+0.0%", Numbers.Culture);
        button.SetInfo(dragon);
        // Comes after button.SetInfo, since Levels is worked out from the button's dragon.
        ShowMany();
    }

    public void SelectMode(int mode)
    {
        button.SelectMode(mode);
        ShowMany();
    }

    private void ShowMany()
    {
        int levels = button.Levels;
        // Levels is cut to what is left: at level 95 of 100 with 100 wanted, the label starts with
        // (5). For one or none it stays empty.
        many.Words = levels > 1 ? Words.From(() => $"({levels}) {LocalizeText.Translate("DRAGON_PARTS_LEVELUP")}") : "";
    }

    public void PlayLevelUpEffect()
    {
        // A call during a running effect neither restarts it nor repeats the sound, which is
        // played here because the effect itself is Silent.
        if (effect.Playing) return;
        effect.Play();
        AudioController.Instance.PlaySound(ESound.partup);
    }
}
