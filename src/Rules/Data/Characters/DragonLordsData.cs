/*
 * Loads the lord and skill tables, keeps one lord for each table row, and stores them as one list.
 * The tables must be loaded before stored lords are read, since each record is matched to its row.
 * When one lord gains a level or extra mana, it calls LevelSync or PlusManaSync, which copy the
 * new value to all lords and save.
 */
namespace Emberwild.Game;

/// <summary>The player's lords. All of them are there from the start.</summary>
public sealed class DragonLordsData : ZelmarData<DragonLordsData>, IPermanentData
{
    public override string SaveKey => "lords";

    public OrderedDictionary<int, DragonLordInfo> DragonLordInfoDic { get; private set; } = [];

    public OrderedDictionary<int, List<DragonLordSkillInfo>> DragonLordSkillInfoDic { get; private set; } = [];

    public OrderedDictionary<int, DragonLord> LordDic { get; private set; } = [];

    /// <summary>The one chosen for the stages, or null when the player hasn't got it.</summary>
    public DragonLord? CurrentDragonLord => FindLord(StagesData.Instance.DragonLordId);
    public IReadOnlyList<DragonLordSkillInfo> CurrentDragonLordUpgradeInfoList => FindSkillRows(StagesData.Instance.DragonLordId);

    public override async Task InitializeAsync()
    {
        DragonLordInfoDic = await TableShelf.LoadAsync("TableDragonLord", static row => new DragonLordInfo(row), static lord => lord.id);
        // Must be filled before AddMissingLords runs: the constructor of a lord builds its skills
        // from these rows.
        DragonLordSkillInfoDic = await TableShelf.LoadGroupsAsync("TableDragonLordSkill",
            static row => new DragonLordSkillInfo(row), static skill => skill.dragonLordId);
        LordDic = [];
        AddMissingLords();
        SaveData();
    }

    public override string JsonStr => Stored.List("lordArray", LordDic.Values.Select(static lord => lord.ToJson()));

    protected override void Read(Json stored)
    {
        if (Stored.Records(stored, "lordArray") is not { } records) return;
        var lords = new OrderedDictionary<int, DragonLord>();
        foreach (var record in records)
        {
            var lord = new DragonLord();
            lord.FromJson(record);
            // A record whose kind has no row is dropped. InitSkills has to follow FromJson,
            // because it finds skill rows by id and unlocks them by level.
            if (DragonLordInfoDic.GetValueOrDefault(lord.Id) is not { } row) continue;
            lord.TableInfo = row;
            lord.InitSkills();
            lords.TryAdd(lord.Id, lord);
        }
        // Replaced first, so that lords added next take level and extra mana from a stored one.
        LordDic = lords;
        AddMissingLords();
    }

    public void AddMissingLords()
    {
        foreach (var row in DragonLordInfoDic.Values)
            if (!ExistLord(row.id)) AddLord(row);
    }

    /// <summary>One that came to the game later is as far as the others.</summary>
    public void AddLord(DragonLordInfo row)
    {
        // If the first lord is at level 40 with 3 steps of mana, the new one gets 40 and 3;
        // without any lord, 1 and 0.
        var first = LordDic.Values.FirstOrDefault();
        var lord = new DragonLord(row, first?.Lv ?? 1);
        lord.Mana.PlusMana = first?.Mana.PlusMana ?? 0;
        LordDic.Add(row.id, lord);
    }

    public DragonLord? FindLord(int id) => LordDic.GetValueOrDefault(id);
    public DragonLord? FindLordByUid(string uid) => LordDic.Values.FirstOrDefault(lord => lord.Uid == uid);
    public bool ExistLord(int id) => LordDic.ContainsKey(id);
    public int CountOverLv(int lv) => LordDic.Values.Count(lord => lord.Lv >= lv);
    public IReadOnlyList<DragonLordSkillInfo> FindSkillRows(int lordId) => DragonLordSkillInfoDic.GetValueOrDefault(lordId) ?? [];

    public void LevelSync(int level)
    {
        foreach (var lord in LordDic.Values)
        {
            lord.Lv = level;
            lord.UpdateStats();
            // Compares with the level set above and opens one skill per call: a leap past opening
            // levels 10 and 20 leaves one of them for the next call.
            lord.CheckAndOpenLordSkill();
        }
        SaveData();
    }

    public void PlusManaSync(int plusMana)
    {
        foreach (var lord in LordDic.Values) lord.Mana.PlusMana = plusMana;
        SaveData();
    }

    public void CalculateStatusAll()
    {
        foreach (var lord in LordDic.Values)
        {
            lord.LinkEquipment();
            lord.UpdateStats();
        }
    }
}
