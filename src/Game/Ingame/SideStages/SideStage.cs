namespace Emberwild.Game;

/// <summary>
/// A stage aside of the way: who fights whom there, how it looks and sounds, and what becomes of its end. Its screen makes it,
/// the battle carries it.
/// </summary>
public abstract class SideStage(StageInfo row, SideStageId id)
{
    /// <summary>In trial fights, decks with so many times the power of the boss won without trouble.</summary>
    private const float Ease = 2.5f;

    /// <summary>So many seconds pass before the way back.</summary>
    protected const float ResultShown = 1;

    public StageInfo Row => row;
    public SideStageId Id => id;
    public abstract string Title { get; }
    public virtual EBgm Music => EBgm.MainStage;

    /// <summary>The number of the deck that fights. Its synergies count from the first second.</summary>
    public abstract int Deck { get; }

    /// <summary>The land of its monsters when it isn't the one that the player comes from.</summary>
    public virtual EAttr? Land => null;

    public virtual int SpecialBoss => 0;
    public virtual bool SendsBeams => false;
    public virtual bool HasHelper => false;

    /// <summary>What counts how often its boss was slain.</summary>
    public virtual QuestBehaviour? BossCounter => null;

    protected static GameManager Game => GameManager.Instance;
    protected static StagesData Stages => StagesData.Instance;

    /// <summary>None for an id that its table doesn't know.</summary>
    public static SideStage? Find(SideStageId id) => id.Kind switch
    {
        EStageKind.Atdg when Stages.GetAttrStageInfo(id.Stage) is { } row => new AttrSideStage(row),
        EStageKind.Raid when Stages.GetRaidStageInfo(id.Stage) is { } row => new RaidSideStage(row, id.Raid, id.Room),
        EStageKind.RiftDungeon when Stages.GetRiftStageInfo(id.Stage) is { } row => new RiftSideStage(row),
        EStageKind.AdventDungeon when Stages.GetAdventDungeonStageInfo(id.Stage) is { } row => new AdventSideStage(row),
        _ => null,
    };

    public abstract BackgroundScrollerManager? ShowLand(BackgroundProducer lands);

    /// <summary>0 when nobody knows it; none when they are as strong as those on the way.</summary>
    public abstract int? MonsterLevel(bool boss);

    /// <summary>Its own waves; none when those of the way come here, too.</summary>
    public virtual Task<string?>? LoadWave() => null;

    protected virtual int Boss => row.Boss;

    /// <summary>The fight with it begins.</summary>
    public virtual int ChooseBoss() => Boss;

    /// <summary>About the power that a deck should have here, in a round number.</summary>
    public long NeededPower
    {
        get
        {
            var boss = new Monster(MonstersData.Instance.FindTableInfo(Boss), 1);
            StatCalculator.CalcStats(boss, MonsterLevel(boss: true) ?? 1);
            double needed = Ease * boss.Power, step = Math.Pow(10, Math.Floor(Math.Log10(Math.Max(10, needed))) - 1);
            return (long)(Math.Round(needed / step) * step);
        }
    }

    /// <summary>Takes what it costs to enter. False when the player can't pay; then she has been told.</summary>
    public virtual bool Pay() => true;

    /// <summary>
    /// Takes the result over at once: rewards, progress, what comes back. The steps only show it, and may never be run: of a stage
    /// that is left early, even by closing the game, the player only hears that it is lost. So no <c>yield</c> in here.
    /// </summary>
    public abstract Steps End(bool win);

    /// <summary>The player comes back to the screen from which she set out.</summary>
    protected static void Reopen(EContents screen, int tab = 0)
    {
        if (UIManager.InstanceOrNone is null || !ShortcutManager.Instance.CheckCondition(screen, showToast: true)) return;
        ShortcutManager.Instance.Open(screen)?.Get<IOpensOnTab>()?.ForceSelect(tab);
    }
}
