namespace Emberwild.Game;

/// <summary>The time that is left for a boss, and the warning of the last seconds.</summary>
public sealed class StageLimitTimeUI : Widget
{
    private const float WarningSeconds = 7, WarningLeft = -175, WarningWide = 380;

    private readonly Counter time = new("hudSmall", 0) { Colour = "warn", Box = Box.At(32, 0, 50, 30) };
    private readonly Counter lastSeconds = new("numberBig") { Colour = "bad", Box = Box.At(52, 0, 90, 62) };
    private readonly Picture bar = new("BarFillRed") { Box = Box.Fill(2, 2, 2, 2) };
    private readonly Widget chip, warning;

    public StageLimitTimeUI()
    {
        Children.Add(chip = new Panel("SubTab") { Box = Box.At(0, 0, 84, 30), Children = { new Picture("IconClock").At(17, 15, 23), time } });
        Children.Add(warning = new Panel("ToastPill")
        {
            Box = Box.At(WarningLeft, 42, WarningWide, 62),
            Children =
            {
                new Picture("IconClock").At(32, 31, 40), lastSeconds,
                new Label("caption", T("UI/Game_TimeShort")) { Wraps = false }.At(148, 21, 0, 212),
                new Panel("BarTrack") { Box = Box.At(148, 36, 210, 14), Children = { bar } },
            },
        });
    }

    public void Initialize() => SetActive(false);

    /// <summary>Shows the time of a boss, or takes all of it away.</summary>
    public void SetActive(bool on)
    {
        chip.Active = on;
        warning.Active = false;
        bar.Filled = 0;
    }

    public bool Warns => warning.Active;

    /// <summary>The warning moves aside for what lies beside it in the window. Where both leave too little room, its clock stays in sight.</summary>
    public void KeepBetween(float from, float to)
    {
        float start = ToScreen(default).X;
        float left = Math.Max(from + Space.Small, Math.Min(start + WarningLeft, to - WarningWide - Space.Small)) - start;
        if (warning.Box.Offset.X != left) warning.Box = Box.At(left, 42, WarningWide, 62);
    }

    /// <param name="remaining">seconds of the stage</param>
    public void UpdateTime(float remaining)
    {
        remaining = Math.Max(0, remaining);
        time.Show(remaining, "F2");
        if (remaining > WarningSeconds) return;
        if (remaining == 0)
        {
            warning.Active = false;
            return;
        }
        if (!warning.Active)
        {
            warning.Active = true;
            warning.Play("toastIn");
        }
        lastSeconds.Show(remaining, "F2");
        bar.Filled = (WarningSeconds - remaining) / WarningSeconds;
    }
}
