namespace Emberwild.Game;

public sealed class User
{
    public const int NewPortrait = 20001;

    /// <summary>Diamonds for another name. The first one is free.</summary>
    public const int NamePrice = 1000;

    /// <summary>So begins the name of whoever hasn't chosen one.</summary>
    public const string Numbered = "EWX_";

    /// <summary>Of the account.</summary>
    public string Uid { get; set; } = "";

    /// <summary>By which other players and all stored documents know the player.</summary>
    public string UserUid { get; set; } = "";

    /// <summary>Which of the databases holds the documents; -1 before it is known.</summary>
    public int DB_INDEX { get; set; } = -1;

    /// <summary>Tells adventures apart that went on from the same backup at several accounts; empty where they began.</summary>
    public string AdventureId { get; set; } = "";

    /// <summary>Whose it was and how long it had been played, each time it was carried on at another account.</summary>
    public Json Past { get; set; } = Json.Null;

    public int Lv { get; set; }
    public string Name { get; set; } = "";
    public int ChangeNickNameCount { get; set; }

    /// <summary>She hasn't chosen a name yet: the one she has only bears a number.</summary>
    public bool IsNameless => ChangeNickNameCount == 0;

    public int PortraitID { get; set; } = NewPortrait;

    public DateTime LastRegressionTime { get; set; }
    public DateTime LastActiveTime { get; set; }
    public DateTime LastCloudSaveTime { get; set; }
    public bool AlreadyInstalled { get; set; }

    public Wallet UserWallet { get; } = new();
    public TicketWallet UserTicketWallet { get; } = new();
    public DragonIncubation UserDragonIncubation { get; } = new();
    public TutorialProgress TutoProgress { get; } = new();
    public Statistics UserStat { get; } = new();
    public ContentsTutoSaved SavedContentsOpen { get; } = new();

    public Json ToJson()
    {
        var json = Json.Object();
        json["Uid"] = Uid;
        json["UserUid"] = UserUid;
        json["DB_INDEX"] = Stored.Text(DB_INDEX);
        json["Lv"] = Stored.Text(Lv);
        json["Name"] = Name;
        json["ChangeNickNameCount"] = Stored.Text(ChangeNickNameCount);
        json["UserWallet"] = UserWallet.ToJson();
        json["UserTicketWallet"] = UserTicketWallet.ToJson();
        json["UserDragonIncubation"] = UserDragonIncubation.ToJson();
        json["TutoProgress"] = TutoProgress.ToJson();
        json["PortraitID"] = Stored.Text(PortraitID);
        json["LastRegressionTime"] = Stored.Text(LastRegressionTime.Ticks);
        json["LastActiveTime"] = Stored.Text(LastActiveTime.Ticks);
        json["LastCloudSaveTime"] = Stored.Text(LastCloudSaveTime.Ticks);
        json["AlreadyInstalled"] = AlreadyInstalled;
        json["UserStat"] = UserStat.ToJson();
        json["SavedContentsOpen"] = SavedContentsOpen.ToJson();
        if (AdventureId.Length > 0) (json["AdventureId"], json["Past"]) = (AdventureId, Past);
        return json;
    }

    /// <summary>Parts that the document lacks stay as they are.</summary>
    public void FromJson(Json json)
    {
        Uid = json["Uid"].AsText;
        UserUid = json["UserUid"].AsText;
        if (json.Has("DB_INDEX")) DB_INDEX = json["DB_INDEX"].AsInt;
        (AdventureId, Past) = (json["AdventureId"].AsText, json["Past"]);
        Lv = json["Lv"].AsInt;
        Name = json["Name"].AsText;
        ChangeNickNameCount = json["ChangeNickNameCount"].AsInt;
        PortraitID = json["PortraitID"].AsInt is not 0 and var portrait ? portrait : NewPortrait;
        LastRegressionTime = Stored.Time(json["LastRegressionTime"]);
        if (json.Has("LastActiveTime")) LastActiveTime = Stored.Time(json["LastActiveTime"]);
        LastCloudSaveTime = Stored.Time(json["LastCloudSaveTime"]);
        AlreadyInstalled = json["AlreadyInstalled"].AsBool;
        if (json.Has("UserWallet")) UserWallet.FromJson(json["UserWallet"]);
        if (json.Has("UserTicketWallet")) UserTicketWallet.FromJson(json["UserTicketWallet"]);
        if (json.Has("UserDragonIncubation")) UserDragonIncubation.FromJson(json["UserDragonIncubation"]);
        if (json.Has("TutoProgress")) TutoProgress.FromJson(json["TutoProgress"]);
        if (json.Has("UserStat")) UserStat.FromJson(json["UserStat"]);
        if (json.Has("SavedContentsOpen")) SavedContentsOpen.FromJson(json["SavedContentsOpen"]);
    }
}
