namespace Emberwild.Game;

/// <summary>Advice beside the battle. It is a button as a whole, and goes when it is followed. 280 x 78.</summary>
public abstract class TipBanner : Button
{
    private readonly Label words;
    private readonly EContents leadsTo;

    protected TipBanner(string icon, string text, string go, EContents leadsTo, string name) : base("PanelGlass", name)
    {
        Box = Box.At(0, 0, 280, 78);
        Active = false;
        this.leadsTo = leadsTo;
        Do = () =>
        {
            Active = false;
            Follow();
        };
        Children.Add(
        [
            new Picture(icon).At(30, 39, 42),
            words = new Label("caption", text.Length > 0 ? T(text) : "") { Colour = "cream", Wraps = true, LineHeight = 20, Box = Box.At(58, 6, 216, 42) },
            new Label("buttonSmall", T(go)) { Colour = "good", Zoom = 0.92f }.At(248, 60, 1, 190),
            new Picture("IconArrowRight").At(262, 61, 17),
        ]);
    }

    protected virtual void Follow() => ShortcutManager.Instance.Open(leadsTo);

    protected Words Text { set => words.Words = value; }
}

/// <summary>The way back to the beginning makes everybody stronger.</summary>
public sealed class ToastTipRegression() : TipBanner("IconMenuRegression", "UI/TipRegression_Text",
    "UI/TipRegression_Go", EContents.Regression, nameof(ToastTipRegression))
{
    /// <summary>What a return costs. Nothing for whoever is stuck: it is the way on.</summary>
    public int? NightsBackUp { set => Text = T(value switch { null => "UI/TipRegression_Text", <= 1 => "UI/TipRegression_Night", _ => "UI/TipRegression_Nights" }); }
}

/// <summary>An egg wants to be opened.</summary>
public sealed class ToastNotiIncubation() : TipBanner("IconMenuIncubation", "UI/NotiIncubation_Text",
    "UI/NotiIncubation_Go", EContents.DragonEggs, nameof(ToastNotiIncubation));

/// <summary>The last backup is a day old or more, or there has never been one.</summary>
public sealed class ToastTipCloudSave() : TipBanner("IconSave", "", "UI/TipCloudSave_Go", EContents.Setting, nameof(ToastTipCloudSave))
{
    public void CheckLastCloudSaveTime()
    {
        int days = UserData.Instance.DaysFromLastCloudSave();
        if (days < 1) return;
        Text = UserData.Instance.HasBackedUp ? T("RECOMMEND_CLOUD_SAVE", days) : T("UI/TipCloudSave_Never");
        Active = true;
    }
}
