namespace Emberwild.Game;

/// <summary>One piece that a dragon or a lord can wear.</summary>
public sealed class Equipment(EquipmentInfo row) : Artifact(row, EItemType.Equipment)
{
    /// <summary>The uid of who wears it; empty for nobody. The wearer's record tells it, so it isn't stored here.</summary>
    public string DUid { get; set; } = "";

    /// <summary>Its own.</summary>
    public string EUid { get; private set; } = Guid.NewGuid().ToString();

    public EquipmentInfo EquipmentInfo { get; } = row;
    public bool IsEquipped => DUid.Length > 0;
    public bool IsMaxLv => Lv >= EquipmentInfo.maxLv;
    public StatBlock Stat => EquipmentInfo.status;
    public int SkillId => EquipmentInfo.skillId;

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["EUid"] = EUid;
        return json;
    }

    public override void FromJson(Json json)
    {
        if (json.Has("EUid")) EUid = json["EUid"].AsText;
        base.FromJson(json);
    }
}
