namespace Emberwild.Game;

/// <summary>One enemy on the field, made anew each time it appears.</summary>
public sealed class Monster : Character
{
    private const int SkillSlots = 5;

    /// <summary>At level 0 it takes the level that the stage gives it.</summary>
    public Monster(MonsterInfo row, int level)
    {
        Init(row);
        StatCalculator.CalcStats(this, level != 0 ? level : StatCalculator.GetMonsterLevel(this));
        Stat *= EarlyBossFactor;
        if (row.isBoss) Stat = Stat with { Hp = Stat.Hp * StagesData.Instance.HealthOfBoss(row.id) };
    }

    public MonsterInfo TableInfo { get; private set; } = null!;

    public override StatBlock StatOrg => TableInfo.orgStatus;
    public override string Name => LocalizeText.GetText(TableInfo.name);
    public override string Desc => LocalizeText.GetText(TableInfo.feature);
    public override string Code => TableInfo.code;
    public override EAttr Attr => TableInfo.attr;
    public override string AttrStr => TableInfo.attrStr;
    public override ERole Role => ERole.Dealer;
    public override string RoleStr => "dealer";

    /// <summary>The first bosses on the way are weaker; those of dungeons and raids never are.</summary>
    private float EarlyBossFactor
    {
        get
        {
            var stages = StagesData.Instance;
            if (!TableInfo.isBoss || stages.CurrStageInfo?.Kind != EStageKind.Main) return 1;
            return stages.CurrStage switch { <= 3 => 0.5f, <= 100 => 0.75f, _ => 1 };
        }
    }

    public void Init(MonsterInfo row)
    {
        TableInfo = row;
        CType = ECharType.Monster;
        Uid = row.code;
        Id = row.id;
        Rank = ERank.C;
        Evol = EEvolution.Hatch;
        SkBucket = new CharacterSkillBucket();
    }

    /// <summary>Gives it the first skills of its kind, up to and including number <paramref name="last"/>, and the one all of them share.</summary>
    public void InitSkills(int last)
    {
        SkBucket.Allocate(SkillSlots);
        SkBucket.SetOwner(this);
        SkBucket.UnlockAll();
        int level = TableInfo.isBoss ? StagesData.Instance.SkillOfBoss(Id) : 1;
        foreach (int id in TableInfo.skills.Take(last + 1)) SkBucket.AddSkill(id, level);
        SkBucket.AddSkill(TableInfo.passiveSkill, 1);
    }
}
