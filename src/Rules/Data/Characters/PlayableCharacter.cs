using System.Diagnostics.CodeAnalysis;

namespace Emberwild.Game;

/// <summary>A character that the player owns and raises. The steps of growth neither ask for a price nor check one.</summary>
public abstract class PlayableCharacter : Character
{
    public const int MaxElite = 20;

    /// <summary>What it wears, by the uid of the piece; empty for nothing.</summary>
    public string EUid { get; set; } = "";

    /// <summary>Spare copies, spent to break limits and to mix.</summary>
    public int Stack { get; set; }

    public Equipment? Equipment { get; set; }

    /// <summary>Computes the values without what the deck adds.</summary>
    public abstract void UpdateStats();

    public void LevelUp() => LevelUp(1);
    public abstract void LevelUp(int count);

    /// <summary>Builds the skills from the table.</summary>
    public abstract void InitSkills();

    /// <summary>Marks the store it belongs to for the next save.</summary>
    public abstract void SaveData();

    [MemberNotNullWhen(true, nameof(Equipment))]
    public bool HasEquipment() => Equipment is not null;

    /// <summary>
    /// Finds the piece it wears again, after everything was loaded. One that doesn't exist any more is forgotten,
    /// unless the equipment couldn't be read: then it may come back.
    /// </summary>
    public void LinkEquipment()
    {
        if (EUid.Length == 0) return;
        var equipments = EquipmentsData.Instance;
        Equipment = equipments.FindEquipment(EUid);
        if (HasEquipment()) Equipment.DUid = Uid;
        else if (!equipments.Unreadable) EUid = "";
    }

    /// <summary>Puts a piece on, after taking it off whoever wears it and taking off what was worn here.</summary>
    public void Equip(Equipment piece)
    {
        if (piece.IsEquipped) EquipmentsData.Instance.FindWearer(piece)?.Unequip();
        if (Equipment is { } before) before.DUid = "";
        piece.DUid = Uid;
        EUid = piece.EUid;
        Equipment = piece;
        UpdateStats();
        SaveData();
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.dragon_equip, 1);
    }

    public void Unequip()
    {
        if (Equipment is { } piece) piece.DUid = "";
        EUid = "";
        Equipment = null;
        UpdateStats();
        SaveData();
    }

    public bool CanEliteUp(bool showToast)
    {
        string? problem =
            Elite >= MaxElite ? "MAX_ELITE" :
            Stack < DragonsData.Instance.DragonStackForEliteUp(this) ? "NOT_ENOUGH_DRAGON_STACK" :
            UserData.Instance.Gold < DragonsData.Instance.GoldForEliteUp(this) ? "NOT_ENOUGH_GOLD" : null;
        return problem is null || (showToast && GameUtils.Refuse(problem));
    }

    public bool TrySpendStack(int amount)
    {
        if (Stack < amount) return false;
        Stack -= amount;
        return true;
    }

    public void EliteUp()
    {
        if (Elite >= MaxElite) return;
        Elite++;
        RefreshSkillLevels();
        var quests = QuestTracker.Instance;
        quests.AddQuestCount(QuestBehaviour.dragon_eliteup, 1);
        quests.AddQuestCount(QuestBehaviour.drg_ehc, 1);
        quests.AddQuestCount(QuestBehaviour.elup_drg_id, 1, Id);
        if (Elite == 10) quests.AddQuestCount(QuestBehaviour.drg_ehc_10, 1);
        if (Elite == 20) quests.AddQuestCount(QuestBehaviour.drg_ehc_20, 1);
        AnalyticsClient.LogEvent(QuestBehaviour.dragon_eliteup, Code, Elite);
    }

    /// <summary>Skills are as strong as the character is elite, and open one after the other at 1, 4, 7 and 10.</summary>
    public void RefreshSkillLevels()
    {
        for (int i = 0; i < SkBucket.Skills.Length; i++)
        {
            var skill = SkBucket.Skills[i];
            if (skill.Empty) continue;
            skill.SkLv = Elite;
            if (!skill.Lock || !OpensSkill(i)) continue;
            skill.Unlock();
            AddBattleSkill(skill.SkId);
        }
    }

    protected bool OpensSkill(int slot) => Elite > 3 * slot;

    /// <summary>One of its own, which goes on rising in the fight, too.</summary>
    public void AddBattleSkill(int skillId)
    {
        if (Array.Find(SkBucket.Skills, skill => skill.SkId == skillId) is { } own) Fighter?.AddSkill(own);
    }

    public void RemoveBattleSkill(int skillId)
    {
        if (Fighter is { } fighter && fighter.HaveSkill(skillId)) fighter.RemoveSkill(skillId);
    }

    public void SyncEquipmentSkill(Equipment piece, bool equipping)
    {
        if (!equipping) RemoveBattleSkill(piece.SkillId);
        else if (piece.SkillId > 0 && Fighter is { } fighter && !fighter.HaveSkill(piece.SkillId)) fighter.AddSkill(piece.SkillId, 1);
    }

    /// <summary>Lets the fighting figure, if there is one, take over the new values.</summary>
    public void SyncBattleCharacter() => Fighter?.ApplyData();

    private IFighter? Fighter => World.Current.Find<IBattlefield>()?.FindFighter(Uid);

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["EUid"] = EUid;
        json["Stack"] = Stored.Text(Stack);
        return json;
    }

    public override void FromJson(Json json)
    {
        EUid = json["EUid"].AsText;
        Stack = json["Stack"].AsInt;
        base.FromJson(json);
    }
}
