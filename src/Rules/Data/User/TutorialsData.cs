namespace Emberwild.Game;

/// <summary>The tables of the tutorial, of the spoken stories and of the guides to features.</summary>
public sealed class TutorialsData : ZelmarData<TutorialsData>
{
    private OrderedDictionary<int, List<TutorialStepInfo>> dialogues = [];
    private OrderedDictionary<EContents, List<TutorialGuideInfo>> guides = [];

    /// <summary>All steps of the basic tutorial, in their order.</summary>
    public IReadOnlyList<TutorialStepRecord> BasicSteps { get; private set; } = [];

    public override async Task InitializeAsync()
    {
        BasicSteps = await TableShelf.LoadAsync("TableTutorialBasic", static row => new TutorialStepRecord(row));
        dialogues = await TableShelf.LoadGroupsAsync("TableStoryBookDialogue", static row => new TutorialStepInfo(row), static line => line.StepId);
        guides = await TableShelf.LoadGroupsAsync("TableContentsTutorial", static row => new TutorialGuideInfo(row), static page => page.Contents);
    }

    /// <summary>Steps count from 1. Only the basic tutorial has a table.</summary>
    public TutorialStepRecord? GetTutorialStepInfo(ETutorialType type, int step) =>
        type == ETutorialType.Basic ? BasicSteps.ElementAtOrDefault(step - 1) : null;

    public IReadOnlyList<TutorialStepInfo> GetStoryBookDialogue(int id) => dialogues.GetValueOrDefault(id) ?? [];
    public IReadOnlyList<TutorialGuideInfo> GetContentsTutoInfoList(EContents contents) => guides.GetValueOrDefault(contents) ?? [];
}
