namespace Emberwild.Game;

/// <summary>The tables of the tutorial, of the spoken stories and of the guides to features.</summary>
public sealed class TutorialsData : ZelmarData<TutorialsData>
{
    /// <summary>Steps that are gone, and the mission that came next: whoever stands there in an older save hasn't had it.</summary>
    private static readonly Dictionary<string, string> Gone = new()
    {
        ["third_place"] = "room_for_three", ["damp_seat"] = "three_of_us", ["do_save"] = "three_of_us", ["tori_sits"] = "all_five_parts",
        ["evolution_is_free"] = "toris_big_day", ["hourglass_explained"] = "the_hourglass",
    };

    private OrderedDictionary<int, List<TutorialStepInfo>> dialogues = [];
    private OrderedDictionary<EContents, List<TutorialGuideInfo>> guides = [];

    /// <summary>All steps of the basic tutorial, in their order.</summary>
    public IReadOnlyList<TutorialStepRecord> BasicSteps { get; private set; } = [];

    /// <summary>Dragons whom the guide wants in the deck sooner or later.</summary>
    public IReadOnlyList<int> DeckGuests { get; private set; } = [];

    public override async Task InitializeAsync()
    {
        BasicSteps = await TableShelf.LoadAsync("TableTutorialBasic", static row => new TutorialStepRecord(row));
        DeckGuests = [.. BasicSteps.Where(static step => step.QuestType == QuestBehaviour.dragon_use_count && step.About != 0)
            .Select(static step => step.About)];
        dialogues = await TableShelf.LoadGroupsAsync("TableStoryBookDialogue", static row => new TutorialStepInfo(row), static line => line.StepId);
        guides = await TableShelf.LoadGroupsAsync("TableContentsTutorial", static row => new TutorialGuideInfo(row), static page => page.Contents);
    }

    /// <summary>
    /// Where a saved step stands now, since others may have come before it. Saves from
    /// before the keys have only its number; if it is gone, the next one counts.
    /// </summary>
    public int PlaceOf(string? key, int step)
    {
        // At this place it stood behind the mission already.
        if (key == "damp_seat" && step == 45) key = "front_row";
        if (key is not null) key = Gone.GetValueOrDefault(key, key);
        var row = key is null ? BasicSteps.Where(one => one.Step >= step).MinBy(static one => one.Step) : BasicSteps.FirstOrDefault(one => one.Key == key);
        bool isGone = row is null && key is { Length: > 0 };
        return isGone ? step : BasicSteps.TakeWhile(one => one != row).Count() + 1;
    }

    /// <summary>Steps count from 1. Only the basic tutorial has a table.</summary>
    public TutorialStepRecord? GetTutorialStepInfo(ETutorialType type, int step) =>
        type == ETutorialType.Basic ? BasicSteps.ElementAtOrDefault(step - 1) : null;

    public IReadOnlyList<TutorialStepInfo> GetStoryBookDialogue(int id) => dialogues.GetValueOrDefault(id) ?? [];
    public IReadOnlyList<TutorialGuideInfo> GetContentsTutoInfoList(EContents contents) => guides.GetValueOrDefault(contents) ?? [];
}
