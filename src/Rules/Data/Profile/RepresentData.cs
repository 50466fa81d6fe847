namespace Emberwild.Game;

/// <summary>The player's own profile in the rankings. The community server keeps it.</summary>
public sealed class RepresentData : ZelmarData<RepresentData>
{
    private const int CurrentTeam = 1;

    public Represent RepresentInfo { get; } = new();

    public override string SaveKey => "represent";
    public override string JsonStr => RepresentInfo.ToJson().ToString();

    public override Task InitializeAsync() => Task.CompletedTask;

    protected override void Read(Json stored) => RepresentInfo.Parse(stored);

    /// <summary>Takes over how the player stands now and sends it.</summary>
    public void SetMyRepresentInfo()
    {
        var user = UserData.Instance.ThisUser;
        RepresentInfo.uuid = user.UserUid;
        RepresentInfo.userNickName = user.Name;
        RepresentInfo.TotalPlayTime = user.UserStat.TotalPlayTime;
        RepresentInfo.portraitIndex = user.PortraitID;
        RepresentInfo.scoreDic.Clear();
        for (var attr = EAttr.Earth; attr <= EAttr.Dark; attr++) RepresentInfo.scoreDic[(ERankingType)attr] = user.UserStat.GetHighestStage(attr);
        RepresentInfo.scoreDic[ERankingType.TOTAL_MAX_STAGE] = user.UserStat.BestHighestStage;
        RepresentInfo.TeamDataDic[CurrentTeam] =
            new DeckListInfo(CurrentTeam, [.. DeckData.Instance.CurrDeck.Dragons.Select(static dragon => new RepresentDragoninfo(dragon))]);
        VirtualServerManager.Instance.SendUserInfo(RepresentInfo);
    }

    public void SetMySpeech(ERankingType kind, string text)
    {
        text = OneLine.Of(text, OneLine.LongestSpeech);
        RepresentInfo.SpeechDic[kind] = text;
        Preferences.Set(Waiting(kind), text);
    }

    /// <summary>The community knows places, speeches and who bears which name, the game all else: what is sent back replaces the rest.</summary>
    /// <param name="asked">the name that she came with; she may have chosen another meanwhile</param>
    public void Take(Json profile, string asked)
    {
        RepresentInfo.Parse(profile);
        var kinds = Enum.GetValues<ERankingType>();
        foreach (var kind in kinds) TakeSpeech(kind, profile["SPEECHDIC"][Stored.Text((int)kind)].AsText);
        if (UserData.Instance.ThisUser.Name == asked) UserData.Instance.TakeName(RepresentInfo.userNickName);
        SetMyRepresentInfo();
        // The answer tells whether the words have arrived.
        if (Array.Exists(kinds, kind => Preferences.Has(Waiting(kind)))) RankingSystemManager.Instance.GetTotalRankingList();
    }

    /// <summary>What she has said stands until the community says the same: the line may be down, also when the game is closed.</summary>
    public void TakeSpeech(ERankingType kind, string text)
    {
        string waiting = Preferences.GetText(Waiting(kind), text);
        if (waiting == text) Preferences.Delete(Waiting(kind));
        RepresentInfo.SpeechDic[kind] = waiting;
    }

    private Preferences Preferences => World.Get<Preferences>();
    private static string Waiting(ERankingType kind) => $"Speech/{UserData.Instance.ThisUser.UserUid}/{(int)kind}";
}
