/*
 * Writes the quests and the counters of deeds as one JSON text and reads them back. Read lays the
 * stored records over the quests that are already there, then lets daily, event and bingo quests
 * start over if their time has passed. Those checks must follow the merge, because they compare
 * the clock with the stored end dates.
 */
namespace Emberwild.Game;

/// <summary>What is kept of the player's quests.</summary>
public sealed partial class QuestsData
{
    public override string JsonStr
    {
        get
        {
            var json = Json.Object();
            json["questArray"] = Records(DailyQuestDic);
            json["achievementArray"] = Records(AchievementDic);
            json["storymissionArray"] = Records(StoryMissionDic);
            json["eventquestArray"] = Records(EventQuestDic);
            // The place in the list is the number of the kind, and gaps are filled with 0: keys 0
            // and 2 give three entries. Renumbering QuestBehaviour would hand old counts to other
            // kinds.
            int kinds = BehaviourDic.Count == 0 ? 0 : (int)BehaviourDic.Keys.Max() + 1;
            json["behaviourCntArray"] = Json.Array(Enumerable.Range(0, kinds).Select(kind => (Json)BehaviourDic.GetValueOrDefault((QuestBehaviour)kind)));
            json["bingoquestArray"] = Records(BingoQuestDic);
            return json.ToString();
        }
    }

    private static Json Records<T>(OrderedDictionary<int, T> quests) where T : Quest => Json.Array(quests.Values.Select(static quest => quest.ToJson()));

    /// <summary>Quests that came into the game since then stay as they are for somebody new.</summary>
    protected override void Read(Json stored)
    {
        Merge(DailyQuestDic, stored, "questArray", id => QuestInfoDic.TryGetValue(id, out var row) ? new DailyQuest(row) : null);
        CheckResetDaily();
        Merge(AchievementDic, stored, "achievementArray", id => AchievementInfoDic.TryGetValue(id, out var row) ? new Achievement(row) : null);
        Merge(StoryMissionDic, stored, "storymissionArray", static book => new StoryMission(book));
        // An event without a row still gets a quest, so its record is written again at the next
        // save.
        Merge(EventQuestDic, stored, "eventquestArray", id => new EventQuest(EventQuestInfoDic.GetValueOrDefault(id)));
        Merge(BingoQuestDic, stored, "bingoquestArray", id => BingoQuestInfoDic.TryGetValue(id, out var row) ? new BingoQuest(row) : null);
        foreach (var quest in EventQuestDic.Values) if (quest.CheckReset()) SaveData();
        foreach (var quest in BingoQuestDic.Values) if (quest.CheckExpiration()) SaveData();

        if (!stored.Has("behaviourCntArray")) return;
        if (stored["behaviourCntArray"] is not { Kind: JsonKind.Array } counts) throw new FormatException("The counters are no list.");
        BehaviourDic.Clear();
        for (int kind = 0; kind < counts.Count; kind++) BehaviourDic[(QuestBehaviour)kind] = counts[kind].AsInt;
    }

    private static void Merge<T>(OrderedDictionary<int, T> quests, Json stored, string member, Func<int, T?> make) where T : Quest
    {
        foreach (var record in Stored.Records(stored, member) ?? Json.Array())
        {
            // A record whose row is gone is dropped here, where make gives null.
            if (make(record["Id"].AsInt) is not { } quest) continue;
            quest.Parse(record);
            // Parse has set the Id from the record; of two records with the same Id the later one
            // stays.
            quests[quest.Id] = quest;
        }
    }
}
