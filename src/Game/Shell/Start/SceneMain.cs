namespace Emberwild.Game;

/// <summary>
/// Brings the game from a bare program to the running battle: consent, sign-in, tables, the player's data, managers.
/// Whatever doesn't answer can be asked again, and what ends the start says why.
/// </summary>
public sealed partial class SceneMain : ZelmarScene
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    private const int TablesNotice = 9401;

    private readonly RemoteConfiguration configuration = new();

    private static BackendClient Backend => BackendClient.Instance;
    private static Preferences Preferences => World.Current.Get<Preferences>();

    protected override void Init()
    {
        AudioController.Instance.PlayBgm(EBgm.Title);
        UIManager.Instance.TopBar = Node.GetBelow<UITopBar>();
    }

    protected override void Start() => Run(StartGame());

    private Steps StartGame()
    {
        World.Log.Info("The title opens");
        ScreenFader.StartTransitionTitle();
        // First, or a player couldn't read why the start fails.
        Backend.LoadLanguageSetting();
        ScreenFader.ShowStart(0.05f, "UI/Title_LoadConnect");
        if (World.Find<GraphicsResources>() is { HasCard: true }) Run(DrawFirstStrokes());
        Run(LoadEffects());
        yield return Wait.For(Insist(Backend.Initialize, FriendServer.FindChosen(Preferences) is null ? null : PlayHere));
        if (!Preferences.Has(PrefsKeys.FirstTime)) BeginAfterInstallation();
        if (!Preferences.Has(PrefsKeys.PolicyAgree)) yield return Wait.For(AskForConsent());

        ScreenFader.ShowStart(0.15f, "UI/Title_LoadConnect");
        yield return Wait.For(Insist(ReadConfiguration));
        yield return Wait.For(Insist(Backend.LoadRegion));
        if (configuration.NeedsUpdate) { yield return Wait.For(KeepOut(LocalizeText.Translate("새 버전 업데이트 필요."))); yield break; }
        yield return Wait.For(UpdateCatalogs());
        SettingData.Instance.SyncUserSetting();
        yield return Wait.For(SignIn());
        yield return Wait.For(Insist(Backend.LoadRegion));
        yield return Wait.For(Insist(TimeServerManager.Instance.InitData));
        AttributionService.Instance.Initialize();
        if (ReasonToStayOut(Backend.GetUserId()) is { } reason) { yield return Wait.For(KeepOut(reason)); yield break; }

        ScreenFader.ShowStart(0.3f, "UI/Title_LoadTables");
        var tables = DataManager.Instance.LoadDataTableAllAsync();
        yield return tables;
        if (!tables.Result) { yield return Wait.For(EndWith(GameUtils.ErrorText(TablesNotice))); yield break; }

        ScreenFader.ShowStart(0.6f, "UI/Title_LoadPlayer");
        yield return Wait.For(Insist(Backend.RunLoadingPhases));
        if (BackendClient.LacksData)
        {
            bool goesOn = false;
            yield return Wait.For(Ask(LocalizeText.Translate("SAVE_UNREADABLE"), () => goesOn = true, ApplicationManager.QuitApp));
            if (!goesOn) yield break;
        }

        if (Backend.IsNewcomer || PromisedBackups.AreOpen) yield return Wait.For(OfferBackup());

        ScreenFader.ShowStart(0.8f, "UI/Title_LoadBattle");
        StartManagers();
        yield return EffectLibrary.Of(World).LoadPictures();
        World.Log.Info("The player's game is loaded");
        yield return Wait.For(EnterBattle());
    }

    private Steps DrawFirstStrokes()
    {
        var strokes = new FirstStrokes();
        Node.Children.Add(strokes);
        while (!strokes.Done) yield return null;
        strokes.Destroy();
    }

    /// <summary>The largest pictures of all come after those of the title.</summary>
    private Steps LoadEffects()
    {
        while (ScreenFader.IsTitleLoading) yield return null;
        _ = EffectLibrary.Of(World).LoadPictures();
    }

    /// <summary>The start goes on once the player wants to do without, or at once if there is none.</summary>
    private static Steps OfferBackup()
    {
        yield return Wait.For(FindBackups());
        if (Backend.CloudSaveCount == 0 || !Backend.IsNewcomer && !BackendClient.IsLost && !Backend.ShowsPromisedBackup) yield break;
        bool closed = false;
        ScreenFader.HideStart();
        UICloudDataLoadOnSignIn? popup;
        while ((popup = UIManager.Open<UICloudDataLoadOnSignIn>(UICloudDataLoadOnSignIn.Template, onStack: false)) is null) yield return null;
        popup.SetCloseCB(() => closed = true);
        popup.SetInfo();
        yield return Wait.Until(() => closed);
    }

    /// <summary>One that was promised may lie on a stick in a drawer.</summary>
    private static Steps FindBackups()
    {
        var look = Look();
        yield return look;
        while (Backend.MissingPromiseIn is { } folder)
        {
            string question = LocalizeText.Format("UI/CloudSignIn_Missing", PopupBackupPlaces.NameOf(folder));
            yield return Wait.For(Ask(question, () => look = Look(), static () => Backend.LeaveCloudSave(forGood: false)));
            yield return look;
        }

        static Task Look() => UIManager.SignWhile(Backend.HasCloudSaveAsync());
    }

    private Steps EnterBattle()
    {
        // Behind a popup about the connection the battle would begin without the player.
        while (GameManager.Instance.NetWorkDisConnect) yield return null;
        UIManager.CloseAll();
        ChatMessageManager.Instance.InitData();
        BattleView.Template.Make(Node);
        UIGame.Template.Make(Node);
        GameManager.Instance.InitGame();
        GameManager.Instance.StartSaveCoroutine();
    }

    /// <summary>The friend's server doesn't answer, and the player won't wait for it.</summary>
    private static void PlayHere()
    {
        FriendServer.Choose(Preferences, false);
        ApplicationManager.RestartApp();
    }

    /// <summary>Nobody asks a guest at the sign-in: she would only come back here.</summary>
    private static bool MayChoose => Backend is { IsSignedIn: true, IsGuestUser: false };

    /// <summary>Her adventure can't go on now. At the sign-in she may try again, or go on with another one or at another server.</summary>
    private static void ChooseAnew()
    {
        Preferences.Set(PrefsKeys.LastLogin, nameof(ELoginType.None));
        ApplicationManager.RestartApp();
    }

    /// <summary>Asks until it works, as long as the player wants to go on.</summary>
    /// <param name="leave">to where she can go instead of waiting for a friend's server</param>
    private Steps Insist(Func<Task> ask, Action? leave = null)
    {
        while (true)
        {
            var answer = ask().WaitAsync(Patience);
            yield return answer;
            if (answer.IsCompletedSuccessfully) yield break;
            World.Log.Warn($"The start waits: {answer.Exception?.InnerException?.Message}");
            var error = (answer.Exception?.InnerException as ServiceException)?.Error;
            if (error == ServiceError.Damaged && BackendClient.IsLost)
            {
                yield return Wait.For(OfferBackup());
                if (Backend.CloudSaveCount > 0)
                {
                    ChooseAnew();
                    continue;
                }
            }
            if (error == ServiceError.Newer && leave is null) yield return Wait.For(EndWith(LocalizeText.Translate("새 버전 업데이트 필요.")));
            // However often she knocks, it stays like that.
            else if (error is ServiceError.Newer or ServiceError.Stranger or ServiceError.Uninvited)
                yield return Wait.For(Ask(LocalizeText.Translate($"UI/Login_Friend{error}"), leave ?? ApplicationManager.QuitApp, null));
            else if (error == ServiceError.Damaged && MayChoose)
                yield return Wait.For(Ask(LocalizeText.Translate("UI/Title_Unreadable"), static () => { }, ChooseAnew));
            else yield return Wait.For(Ask(LocalizeText.Translate(leave is null ? "UI/Title_LoadFailed"
                    : error is ServiceError.StorageFull or ServiceError.StorageFailed ? "UI/Login_FriendNoPage" : "UI/Login_FriendAsleep"),
                static () => { }, leave ?? ApplicationManager.QuitApp));
        }
    }

    /// <summary>The last word of a start that can't go on.</summary>
    private static Steps EndWith(string message) => Ask(message, ApplicationManager.QuitApp, null);

    /// <summary>
    /// The operators let her in later. Whoever is kept out at a friend's server plays on her own computer, or chooses at the sign-in:
    /// others may still play from here.
    /// </summary>
    private static Steps KeepOut(string reason)
    {
        if (FriendServer.FindChosen(Preferences) is null) return EndWith(reason);
        string question = LocalizeText.Translate("UI/Login_FriendMeanwhile");
        return MayChoose
            ? Ask($"{reason}\n{question} {LocalizeText.Translate("UI/Login_FriendOrOther")}", PlayHere, ChooseAnew)
            : Ask($"{reason}\n{question}", PlayHere, ApplicationManager.QuitApp);
    }

    /// <summary>Shows a message, as soon as there is room for it, and waits for the answer.</summary>
    private static Steps Ask(string message, Action ok, Action? cancel)
    {
        bool answered = false;
        Action? Answer(Action? action) => action is null ? null : () => { answered = true; action(); };
        while (!UIManager.Instance.ShowPopupBlockMessage(message, Answer(ok), Answer(cancel))) yield return null;
        yield return Wait.Until(() => answered);
    }

    /// <summary>An account that is remembered stays: settings can get lost without the player's data.</summary>
    private static void BeginAfterInstallation()
    {
        Preferences.Set(PrefsKeys.LastLogin, nameof(ELoginType.None));
        Preferences.Set(PrefsKeys.FirstTime, 1);
    }

    private static Steps AskForConsent()
    {
        bool agreed = false;
        ScreenFader.HideStart();
        UIPolicyAgreePopup? popup;
        while ((popup = UIManager.Instance.OpenPolicyAgree()) is null) yield return null;
        popup.AgreeCB = agree => agreed = agree;
        popup.InitPage();
        yield return Wait.Until(() => agreed);
        Preferences.Set(PrefsKeys.PolicyAgree, 1);
    }

    private async Task ReadConfiguration()
    {
        var root = Backend.GetRootReference();
        if (await BackendClient.Read(root.Child("TEST_VERSION")) is { } settings) Backend.TakeConfiguration(settings);
        if (await BackendClient.Read(root.Child("AOS_CLIENT_VERSION")) is { } version) configuration.TakeVersion(version, World.Get<SystemInfo>().Version);
        SessionWatch.Instance.ListenToOperators(root);
    }

    private string? ReasonToStayOut(string userId)
    {
        if (configuration.DisconnectMode == 1 && !Backend.MaintenanceAllowList.Contains(userId))
        {
            if (configuration.DisconnectMessage is not { Length: > 0 } why) return LocalizeText.Translate("서버 점검중 입니다.");
            // A friend writes "Back at eight", and no more.
            return FriendServer.FindChosen(Preferences) is null ? why : $"{LocalizeText.Translate("UI/Login_FriendClosed")}\n{why}";
        }
        if (!Backend.UserMessages.TryGetValue(userId, out var window) || !window.ContainsNow()) return null;
        return window.Message.Length > 0 ? window.Message : LocalizeText.Translate("UI/Login_FriendSentAway");
    }

    private static void StartManagers()
    {
        RepairSecondDeck();
        LogManager.Instance.Initialize();
        Backend.RecordDeviceLogin();
        VirtualServerManager.Instance.Initialize();
        ZelmarAdmob.Instance.Initialize();
        UserData.Instance.OfflineRewarded += UIManager.Instance.OpenUIOfflineReward;
        QuestTracker.Instance.Initialize();
        TutorialManager.Instance.Initialize();
        StoryBookManager.Instance.Initialize();
        BonusManager.Instance.RefreshAll();
        BonusManager.CalculateStatusAll();
        BonusManager.Instance.LevelBuffOpened += UIManager.Instance.ShowLevelGift;
        DropEventManager.Instance.Initialize();
    }

    /// <summary>The second deck may still name a dragon that is gone: the first dragon of all takes its place.</summary>
    private static void RepairSecondDeck()
    {
        if (DragonsData.Instance.FindDragonDataById(DragonsData.Ondro) is not { } dragon || DeckData.Instance[1] is not { } deck) return;
        if (deck.Placed.FirstOrDefault(static place => DragonsData.Instance.FindDragonDataByUid(place.Did) is null) is not { } lost) return;
        lost.Did = dragon.Uid;
        DeckData.Instance.SaveData();
    }
}
