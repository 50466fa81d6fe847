namespace Emberwild.Game;

/// <summary>Puts the land of a stage behind the fight. A fight without pictures has none.</summary>
public sealed class BackgroundProducer : MonoSingleton<BackgroundProducer>
{
    private const string Clouds = "StageChange";
    private const float Patience = 5;

    private Place? land;
    private Widget? container;
    private EffectView? air;
    private Canvas? sky;
    private BackgroundScrollerManager? scroller;

    /// <summary>There is a land to look at, or never will be one.</summary>
    public bool IsInSight => !land.Exists() || land.IsLoaded;

    /// <summary>For developers: this place is behind every fight.</summary>
    public string TestBackground { get; set; } = "";

    /// <summary>Shows lands in this from now on.</summary>
    /// <param name="air">what floats about in the land</param>
    /// <param name="sky">lies above the fight; clouds pass through it</param>
    public void ShowIn(Widget container, EffectView air, Canvas sky) => (this.container, this.air, this.sky) = (container, air, sky);

    public BackgroundScrollerManager? MakeMainStageBg() => MakeMainStageBg(StagesData.Instance.CurrStageAttr);
    public BackgroundScrollerManager? MakeMainStageBg(EAttr attr) => Make(attr, EStageKind.Main);
    public BackgroundScrollerManager? MakeRaidStageBg() => Make(EAttr.Water, EStageKind.Raid);
    public BackgroundScrollerManager? MakeRiftStageBg() => Make(EAttr.Dark, EStageKind.RiftDungeon);
    public BackgroundScrollerManager? MakeAttrStageBg() =>
        Make(StagesData.Instance.CurrStageInfo is AttrStageInfo stage ? stage.Attr : EAttr.Water, EStageKind.Atdg);
    public BackgroundScrollerManager? MakeAdventDungeonBg() => Make("AdventDungeonBg", "", EStageKind.AdventDungeon);

    private BackgroundScrollerManager? Make(EAttr attr, EStageKind kind) => Make(Land(attr), $"Air{attr}", kind);
    private static string Land(EAttr attr) => $"AttrStage{attr}";

    private BackgroundScrollerManager? Make(string name, string floating, EStageKind kind)
    {
        if (!container.Exists()) return null;
        if (TestBackground.Length > 0) (name, floating) = (TestBackground, "");
        if (land.Exists()) land.Shows = name;
        else
        {
            container.Children.Add(land = new Place(name));
            scroller = land.Add(new BackgroundScrollerManager(land));
        }
        scroller!.StopScroll();
        scroller.Rate = ActorsData.Instance.Settings(nameof(BackgroundScrollerManager))["Rate"][kind.ToString()].AsFloat;
        air!.Active = false;
        air.Effect = floating;
        air.Active = floating.Length > 0;
        return scroller;
    }

    /// <summary>The land stands still. It stays in sight until the next one can be seen, or there would be a black moment.</summary>
    public void Clear() => scroller?.StopScroll();

    /// <summary>Changes over to the main stage's land behind clouds.</summary>
    /// <param name="onChange">gets the new land when nothing else can be seen</param>
    public Steps ChangeMainStageBg(Action<BackgroundScrollerManager> onChange)
    {
        if (!sky.Exists()) yield break;
        // Loaded ahead, or the old land would still be there when the clouds part.
        Place next = new(Land(StagesData.Instance.CurrStageAttr)) { Opacity = 0 }, clouds = new(Clouds);
        bool covered = false, over = false;
        clouds.Happened += happening =>
        {
            covered |= happening == "change";
            over |= happening == "end";
        };
        sky.Children.Add([next, clouds]);
        for (double patience = World.Clock.Now + Patience; !(next.IsLoaded && clouds.IsLoaded) && World.Clock.Now < patience;) yield return null;
        clouds.Play();
        while (!covered && clouds.IsLoaded) yield return null;
        if (MakeMainStageBg() is { } scroller) onChange(scroller);
        while (!over && clouds.IsLoaded) yield return null;
        next.Destroy();
        clouds.Destroy();
    }
}
