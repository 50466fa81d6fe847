using System.Text.Json;

namespace Emberwild.Game;

/// <summary>Who played when the backup was made, and how far she had come.</summary>
public sealed class CloudSaveSummary : FirestoreDataBase
{
    private static User Me => UserData.Instance.ThisUser;
    private static StagesData Stages => StagesData.Instance;

    public string Uid { get; set; } = Me.Uid;
    public string UserUid { get; set; } = Me.UserUid;
    public int CurrStage { get; set; } = Stages.CurrStage;
    public int CurrStageAttr { get; set; } = (int)Stages.CurrStageAttr;
    public int BestHighestStage { get; set; } = Me.UserStat.BestHighestStage;
    public int LordId { get; set; } = Stages.DragonLordId;
    public int Lv { get; set; } = Me.Lv;
    public string Name { get; set; } = Me.Name;
    public long LastRegressionTime { get; set; } = Me.LastRegressionTime.Ticks;
    public long LastActiveTime { get; set; } = Me.LastActiveTime.Ticks;
    public WalletDocRecord Wallet { get; set; } = new WalletDocRecord().CopyFrom(Me.UserWallet);
    public UserDocTickets Tickets { get; set; } = new UserDocTickets().CopyFrom(Me.UserTicketWallet);
    public UserDocTutorial Tutorial { get; set; } = new UserDocTutorial().CopyFrom(Me.TutoProgress);
    public StatisticsDocRecord Statistics { get; set; } = new StatisticsDocRecord().CopyFrom(Me.UserStat);
    public UserDocIncubation Incubation { get; set; } = new UserDocIncubation().CopyFrom(Me.UserDragonIncubation);

    /// <exception cref="JsonException">It is no summary.</exception>
    public static CloudSaveSummary Read(Json document) =>
        (CloudSaveSummary?)JsonSerializer.Deserialize(document.ToUtf8().Span, typeof(CloudSaveSummary), CloudSaveRecords.Default)
            ?? throw new JsonException("There is no summary.");
}

public sealed class UserDocTickets
{
    public TicketRecord FreeCommonSummonTicket { get; set; } = new();
    public TicketRecord FreeRareSummonTicket { get; set; } = new();
    public TicketRecord AttrStageTicket { get; set; } = new();

    public UserDocTickets CopyFrom(TicketWallet wallet)
    {
        FreeCommonSummonTicket.CopyFrom(wallet.FreeCommonSummonTicket);
        FreeRareSummonTicket.CopyFrom(wallet.FreeRareSummonTicket);
        AttrStageTicket.CopyFrom(wallet.AttrStageTicket);
        return this;
    }
}

public sealed class UserDocTutorial
{
    public int CurrTutoKey { get; set; }
    public int CurrTutoStep { get; set; }
    public int CurrProgress { get; set; }
    public int[] DoneTutoKeys { get; set; } = [];

    public UserDocTutorial CopyFrom(TutorialProgress progress)
    {
        (CurrTutoKey, CurrTutoStep, CurrProgress) = ((int)progress.CurrTutoKey, progress.CurrTutoStep, progress.CurrProgress);
        DoneTutoKeys = [.. progress.DoneTutoKeys.Select(static key => (int)key)];
        return this;
    }
}
