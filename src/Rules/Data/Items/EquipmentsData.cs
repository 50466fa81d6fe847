/*
 * Holds the player's pieces of equipment, the table of their kinds and the book of kinds.
 * InitializeAsync has to load the table before Read runs, because Read makes each piece from its
 * row. AddEquipment and Gacha both go through Add, which changes list and book together and calls
 * SaveData. After reading, a piece counts as unworn until PlayableCharacter.LinkEquipment sets its
 * DUid, so FindWearer finds nobody before that.
 */
namespace Emberwild.Game;

public sealed class EquipmentsData : ZelmarData<EquipmentsData>, IPermanentData
{
    /// <summary>The monster that stands for nobody in particular.</summary>
    private const int DummyMonster = 210011;

    public override string SaveKey => "equips";

    public OrderedDictionary<int, EquipmentInfo> EquipmentInfoDic { get; private set; } = [];

    /// <summary>In the order in which the player got them.</summary>
    public List<Equipment> OwnedEquipmentList { get; private set; } = [];

    /// <summary>Kinds the player has ever had.</summary>
    public HashSet<int> BookDic { get; private set; } = [];

    public override async Task InitializeAsync()
    {
        EquipmentInfoDic = await TableShelf.LoadAsync("TableEquipment", static row => new EquipmentInfo(row), static piece => piece.id);
        OwnedEquipmentList = [];
        BookDic = [];
        SaveData();
    }

    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            json["equipArray"] = Json.Array(OwnedEquipmentList.Select(static piece => piece.ToJson()));
            json["bookArray"] = Json.Array(BookDic.Select(static id => (Json)Stored.Text(id)));
            return json.ToString();
        }
    }

    /// <summary>Who wears what is known by the wearers.</summary>
    protected override void Read(Json stored)
    {
        var pieces = new List<Equipment>();
        foreach (var record in Stored.Records(stored, "equipArray") ?? Json.Array())
        {
            // A record whose kind isn't in the table is left out; its id can still stay in the
            // book.
            if (MakeEquipment(record["Id"].AsInt) is not { } piece) continue;
            piece.FromJson(record);
            pieces.Add(piece);
        }
        // Assigned only after the loop, so a record that throws leaves the earlier list in place.
        OwnedEquipmentList = pieces;
        // Owned kinds are joined in, so the book covers them even if the stored array lacks them;
        // the set absorbs duplicates.
        BookDic = [.. pieces.Select(static piece => piece.Id), .. stored["bookArray"].Select(static id => id.AsInt)];
    }

    /// <summary>A piece that nobody owns yet, or null for an unknown kind.</summary>
    public Equipment? MakeEquipment(int id) => EquipmentInfoDic.GetValueOrDefault(id) is { } row ? new Equipment(row) : null;

    public void AddEquipment(int id)
    {
        // Makes a single piece, which is why ItemsData.Grant calls once for each. An unknown id
        // adds nothing.
        if (MakeEquipment(id) is { } piece) Add(piece);
    }

    private void Add(Equipment piece)
    {
        OwnedEquipmentList.Add(piece);
        BookDic.Add(piece.Id);
        SaveData();
    }

    public void RemoveEquipment(Equipment piece)
    {
        // Unequip comes first: otherwise the wearer would keep a piece, and the values computed
        // with it, that is no longer owned.
        FindWearer(piece)?.Unequip();
        OwnedEquipmentList.Remove(piece);
        SaveData();
    }

    public Equipment? FindEquipment(string uid) => OwnedEquipmentList.Find(piece => piece.EUid == uid);

    /// <summary>
    /// DUid may name a dragon or a lord; dragons are searched first.
    /// </summary>
    public PlayableCharacter? FindWearer(Equipment piece) => piece.IsEquipped
        ? (PlayableCharacter?)DragonsData.Instance.FindDragonDataByUid(piece.DUid) ?? DragonLordsData.Instance.FindLordByUid(piece.DUid)
        : null;

    /// <summary>Any kind up to the rank; 0 when there is none.</summary>
    public int GetRankBoxItemId(ERank rank) => ListRandom.GetRandom([.. EquipmentInfoDic.Values.Where(row => row.rank <= rank)])?.id ?? 0;

    public Equipment? Gacha(bool belowS)
    {
        // With belowS only ranks under S take part. If no row is left, nothing is added and no
        // summon counted.
        if (ListRandom.GetRandom([.. EquipmentInfoDic.Values.Where(row => !belowS || row.rank < ERank.S)]) is not { } row) return null;
        var piece = new Equipment(row);
        Add(piece);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.equip_summon, 1);
        return piece;
    }

    /// <summary>Somebody without any strength, for texts about skills that nobody has.</summary>
    public static Character MakeDummyCharacter() => new Monster(MonstersData.Instance.FindTableInfo(DummyMonster), 1) { Stat = default };
}
