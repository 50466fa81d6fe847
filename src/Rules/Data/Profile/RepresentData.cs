namespace Emberwild.Game;

/// <summary>The player's own profile in the rankings. The community server keeps it.</summary>
public sealed class RepresentData : ZelmarData<RepresentData>
{
    private const int CurrentTeam = 1;

    /// <summary>What she has said since the start. The line may have been down: then the community still knows older words.</summary>
    private readonly Dictionary<ERankingType, string> said = [];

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

    public void SetMySpeech(ERankingType kind, string text) => RepresentInfo.SpeechDic[kind] = said[kind] = text;

    /// <summary>The community knows places, speeches and who bears which name, the game all else: what is sent back replaces the rest.</summary>
    /// <param name="asked">the name that she came with; she may have chosen another meanwhile</param>
    public void Take(Json profile, string asked)
    {
        RepresentInfo.Parse(profile);
        foreach (var (kind, text) in said) RepresentInfo.SpeechDic[kind] = text;
        if (UserData.Instance.ThisUser.Name == asked) UserData.Instance.TakeName(RepresentInfo.userNickName);
        SetMyRepresentInfo();
    }

    public void TakeSpeech(ERankingType kind, string text) => RepresentInfo.SpeechDic[kind] = said.GetValueOrDefault(kind, text);
}
