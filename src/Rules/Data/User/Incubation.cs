/*
 * Holds one egg and the stages left until it hatches. StartIncubation fills the incubator,
 * ReduceRemainStage counts down to 0, from where ReadyToIncubate holds, and Clear empties it.
 * These three ask UserData to save; the constructors and FromJson only set values.
 */
namespace Emberwild.Game;

/// <summary>An incubator. Its egg hatches after so many cleared stages.</summary>
public sealed class Incubation
{
    /// <summary>What an empty one shows; it means nothing.</summary>
    private const int NothingToDo = 1000;

    public Incubation() { }
    public Incubation(int eggId, int remainStage, DateTime start) => (EggsID, RemainStage, IncubateStartTime) = (eggId, remainStage, start);

    /// <summary>0 for an empty one.</summary>
    public int EggsID { get; private set; }
    public int RemainStage { get; private set; } = NothingToDo;
    public DateTime IncubateStartTime { get; private set; }
    public bool IsOpen { get; private set; }

    public bool IsEmpty => EggsID == 0;
    public bool ReadyToIncubate => !IsEmpty && RemainStage < 1;

    public void ReduceRemainStage(int count)
    {
        // Nothing is saved when nothing would change: no egg, an egg that is ready already, or no
        // stages to count.
        if (IsEmpty || RemainStage < 1 || count < 1) return;
        // With 3 stages left, 5 cleared ones give 0 and not -2.
        RemainStage = Math.Max(0, RemainStage - count);
        UserData.Instance.SaveData();
    }

    public void StartIncubation(int eggId, int stages)
    {
        EggsID = eggId;
        RemainStage = stages;
        IncubateStartTime = ServerTime.Now;
        UserData.Instance.SaveData();
    }

    public void Clear()
    {
        // EggsID alone decides that it is empty; the start time of the last egg stays.
        EggsID = 0;
        RemainStage = NothingToDo;
        UserData.Instance.SaveData();
    }

    public Json ToJson()
    {
        var json = Json.Object();
        json["EggsID"] = Stored.Text(EggsID);
        json["RemainStage"] = Stored.Text(RemainStage);
        json["IncubateStartTimeBinary"] = Stored.Text(IncubateStartTime.Ticks);
        json["IsOpen"] = IsOpen;
        return json;
    }

    public void FromJson(Json json)
    {
        EggsID = json["EggsID"].AsInt;
        RemainStage = json["RemainStage"].AsInt;
        IncubateStartTime = Stored.Time(json["IncubateStartTimeBinary"]);
        IsOpen = json["IsOpen"].AsBool;
    }
}
