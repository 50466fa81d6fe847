namespace Emberwild.Game;

/// <summary>The passes: gifts along the road, and which of them the player has taken.</summary>
public sealed class PassRewardsData : ZelmarData<PassRewardsData>, IPermanentData
{
    private const string List = "PASS_REWARD_LIST";

    private readonly OrderedDictionary<int, PassReward> records = [];
    private Dictionary<int, List<PassRewardInfo>> steps = [];

    public override string SaveKey => "passrewards";

    public override async Task InitializeAsync()
    {
        var rows = await TableShelf.LoadAsync("TablePassReward", static row => new PassRewardInfo(row));
        steps = rows.GroupBy(static row => row.PassType).ToDictionary(static pass => pass.Key,
            static pass => pass.DistinctBy(static row => row.Id).OrderBy(static row => row.Id).ToList());
        records.Clear();
    }

    public override string JsonStr => Stored.List(List, records.Values.Select(static record => record.ToJson()));

    protected override void Read(Json stored)
    {
        PassReward[] read = [.. (Stored.Records(stored, List) ?? Json.Array()).Select(static json => new PassReward(json))];
        records.Clear();
        foreach (var record in read) records.TryAdd(record.PASS_TYPE, record);
    }

    /// <summary>The steps of a pass in their order.</summary>
    public IReadOnlyList<PassRewardInfo> GetPassRewardList(int passType) => steps.GetValueOrDefault(passType) ?? [];

    /// <summary>What the player has of a pass, or none.</summary>
    public PassReward? GetPassRewardInstanceData(int passType) => records.GetValueOrDefault(passType);

    private PassReward RecordOf(int passType)
    {
        AddPassRewardDefaultInstance(passType);
        return records[passType];
    }

    /// <summary>Nothing happens when the player has one.</summary>
    public void AddPassRewardDefaultInstance(int passType)
    {
        if (records.TryAdd(passType, new PassReward(passType))) SaveData();
    }

    /// <summary>Opens one of the two tracks that are sold.</summary>
    public void AddPassRewardInstance(int passType, int track)
    {
        RecordOf(passType).Open(track);
        SaveData();
    }

    public EPassGift StateOf(PassRewardInfo step, int track)
    {
        var record = GetPassRewardInstanceData(step.PassType);
        if (step.GetReward(track).Id == 0) return EPassGift.None;
        if (record?.IsReceived(track, step.Id) == true) return EPassGift.Taken;
        if (track != PassReward.Free && record?.Has(track) != true) return EPassGift.Closed;
        return step.IsReached(UserData.Instance.BestHighestStage) ? EPassGift.Ready : EPassGift.Ahead;
    }

    /// <summary>Something on the stage pass waits to be taken. Asked every second, so it leaves no garbage.</summary>
    public bool CheckCanGetReward()
    {
        var road = GetPassRewardList(PassRewardInfo.StagePass);
        for (int step = 0; step < road.Count; step++)
            for (int track = 0; track < PassReward.Tracks.Count; track++)
                if (StateOf(road[step], track) == EPassGift.Ready) return true;
        return false;
    }

    /// <summary>Gives what lies there.</summary>
    public bool Take(PassRewardInfo step, int track)
    {
        var state = StateOf(step, track);
        if (state == EPassGift.Taken) return GameUtils.Refuse("이미 받은 상품 입니다.");
        if (state != EPassGift.Ready) return false;
        RecordOf(step.PassType).SetReceived(track, step.Id);
        ItemsData.Instance.AcquireReward(step.GetReward(track), EItemLogReason.I_PASS_REWARD_DEFAULT + track);
        SaveStep();
        return true;
    }
}

/// <summary>How it stands with one gift of a pass: closed until its track is bought, ahead until its stage is reached.</summary>
public enum EPassGift { None, Closed, Ahead, Ready, Taken }
