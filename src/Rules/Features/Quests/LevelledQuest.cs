namespace Emberwild.Game;

/// <summary>Can be done again and again, for the same goal on top each time.</summary>
public abstract class LevelledQuest : Quest
{
    /// <summary>Levels whose reward was taken.</summary>
    public int RewardCnt { get; set; }

    /// <summary>0 for no end.</summary>
    protected abstract int MaxLevel { get; }

    protected override int Need => (int)Math.Min((long)base.Need * (RewardCnt + 1L), int.MaxValue);
    public override bool Lock => MaxLevel != 0 && RewardCnt >= MaxLevel;
    public override float Progress => Lock ? 1 : base.Progress;
    public override string ProgressText => Lock ? "MAX" : base.ProgressText;

    public override void AddCount(int amount)
    {
        if (!Lock) base.AddCount(amount);
    }

    public override Json ToJson()
    {
        var json = base.ToJson();
        json["RewardCnt"] = Stored.Text(RewardCnt);
        return json;
    }

    public override void Parse(Json json)
    {
        RewardCnt = json["RewardCnt"].AsInt;
        base.Parse(json);
    }
}
