/*
 * Shows one backup summary as a picture with four rows of facts, or an empty or damaged state when
 * there is none to show. The constructor builds all widgets once, and Show then only switches them
 * on or off and changes their words. Which backup is being looked at isn't kept here but in
 * BackendClient: Turn moves the choice there, reads the cached summary back, shows it and tells
 * the owner through Turned. The owner calls Show itself whenever it has loaded something new.
 */
namespace Emberwild.Game;

/// <summary>
/// A window into the land where a backup was made, with its keeper and lord, and
/// below it four facts. Where several lie, they can be leafed through.
/// </summary>
public sealed class SaveGameData : Widget
{
    private const float WholePlace = 9f / 16;
    private const string Nothing = "-";

    private readonly FramedPicture window = new();
    private readonly Place land = new("Calm");
    private readonly FigureView lord, dragon;
    private readonly Widget bitten;
    private readonly Label keeper, lacking = new("label") { Colour = "warn" };
    private readonly Widget warning;
    private readonly RoundIcon previous, next;

    public Label TMPCurrentStage { get; } = new("number");
    public Label TMPBestStage { get; } = new("number");
    public Label TMPLord { get; } = new("number");
    public Label TMPTimeStamp { get; } = new("number");

    /// <summary>Another backup is shown.</summary>
    public Action? Turned { get; set; }

    /// <param name="high">of the window</param>
    /// <param name="line">the height of each fact</param>
    public SaveGameData(float wide, float high, float line)
    {
        float zoom = high / 250;
        // As wide as the window and 9/16 of that high, with its lower edge on the window's. At 600
        // by 178 it is 337.5 high and starts at -159.5; the clipping widget below cuts off what
        // stands out at the top.
        land.Box = Box.At(0, high - wide * WholePlace, wide, wide * WholePlace);
        lord = new() { Animation = "fly", Zoom = zoom, Box = Box.At(wide * 0.3f, high - 10) };
        dragon = new("vulkarin_03") { Animation = "fly", Zoom = zoom * 0.96f, Box = Box.At(wide * 0.62f, high - 8) };
        bitten = new BackupEater(wide, high);
        window.Box = Box.At(0, 0, wide, high);
        warning = new Widget { Box = Box.At(0, high - 34, wide, 34), Children = { new Fill("#07152ACC"), lacking.At(wide / 2, 17, 0.5f, wide - 40) } };
        window.Children.Add(new Widget { Clips = true, ClipRadius = 16, Children = { land, lord, dragon, bitten, warning } });
        Children.Add(
        [
            window, keeper = new Label("hud") { Plain = true }.At(22, 24, 0, wide * 0.5f),
            previous = new RoundIcon("IconArrowLeft", "BtnRound", "PreviousBackup") { Do = () => Turn(-1), Box = Box.Around(38, high / 2, 52, 52) },
            next = new RoundIcon("IconArrowRight", "BtnRound", "NextBackup") { Do = () => Turn(1), Box = Box.Around(wide - 38, high / 2, 52, 52) },
        ]);
        (string Icon, string Text, Label Value)[] facts =
        [
            ("IconMenuStory", "UI/CloudSave_Stage", TMPCurrentStage), ("IconMenuRanking", "UI/CloudSave_Best", TMPBestStage),
            ("IconLord", "UI/CloudSave_Lord", TMPLord), ("IconClock", "UI/CloudSave_Time", TMPTimeStamp),
        ];
        for (int i = 0; i < facts.Length; i++)
        {
            float top = high + 10 + i * line, middle = top + line / 2;
            var (icon, text, value) = facts[i];
            Children.Add(
            [
                new Picture(icon).At(20, middle, line * 0.7f),
                new Label("label", T(text)) { Colour = "creamSoft" }.At(48, middle, 0, wide * 0.4f), value.At(wide - 6, middle, 1, wide * 0.56f),
            ]);
            if (i > 0) Children.Add(new Fill("#7FB9D333") { Box = Box.At(2, top, wide - 4, 1.5f) });
        }
        // Until the owner has a summary the rows show dashes, and the arrows, figures and warning
        // are hidden.
        Show(null);
    }

    /// <summary>
    /// The client has to turn first, since the summary is read back from it. Turned comes last, so
    /// the owner's handler finds the new backup already chosen and shown.
    /// </summary>
    private void Turn(int steps)
    {
        BackendClient.Instance.TurnCloudSave(steps);
        Show(BackendClient.Instance.GetCachedCloudSaveSummary());
        Turned?.Invoke();
    }

    /// <summary>
    /// An empty list hides the bar. The names are translated inside the function, not beforehand.
    /// </summary>
    private void ShowLacking(IReadOnlyList<string> stores)
    {
        warning.Active = stores.Count > 0;
        lacking.Words = Words.From(() =>
            LocalizeText.Format("UI/CloudSave_Lacking", string.Join(", ", stores.Select(static store => LocalizeText.Translate($"UI/Part_{store}")))));
    }

    public void Show(CloudSaveSummary? summary, bool damaged = false)
    {
        previous.Active = next.Active = summary is not null && BackendClient.Instance.CloudSaveCount > 1;
        keeper.Words = summary is null ? "" : VillageTables.NameOf(summary.Name);
        bitten.Active = damaged;
        land.Active = !damaged;
        lord.Active = dragon.Active = summary is not null;
        ShowLacking(summary is null ? [] : BackendClient.Instance.LackingInCloudSave);
        // Everything is put back to a dash before anything is filled in, so no fact of the backup
        // shown before can remain. Without a summary the dashes are muted; null gives the label
        // its own colour back.
        foreach (var value in (Label[])[TMPCurrentStage, TMPBestStage, TMPLord, TMPTimeStamp])
            (value.Words, value.Colour) = (Nothing, summary is null ? "muted" : null);
        if (summary is null) return;

        var region = (EAttr)summary.CurrStageAttr;
        land.Shows = $"AttrStage{region}";
        TMPCurrentStage.Words = Words.From(() => $"{EnumUtils.GetAttrRegionName(region)} {Numbers.Whole(summary.CurrStage)}");
        TMPBestStage.Words = Numbers.Whole(summary.BestHighestStage);
        TMPTimeStamp.Words = Words.From(() => GameUtils.LocalTimeText(summary.SaveAt.UtcTicks));
        // A lord id that isn't found ends it here: the other three facts are already set, and the
        // lord's row keeps its dash.
        if (DragonLordsData.Instance.FindLord(summary.LordId) is not { } leader) return;
        lord.Figure = leader.Code;
        TMPLord.Words = Words.From(() => leader.Name);
    }
}
