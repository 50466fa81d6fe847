/*
 * Lets the player choose a floor and a deck and enters the stage with them. Open shows the screen
 * and Initialize fills it for one attribute, then clicks the highest unlocked floor so that a
 * choice exists from the start. Select and the deck buttons store the choice in two fields, which
 * HandleBtnSelect reads when the start button is pressed. The ticket display is refreshed apart
 * from that, twice a second.
 */
namespace Emberwild.Game;

/// <summary>The floors behind one door. The player chooses one, and who comes along.</summary>
public sealed partial class UIAttrStageDetail : ZelmarUI
{
    private const float RowStep = 105;

    /// <summary>The first rows can be seen without scrolling; the chosen one then stands in the second place.</summary>
    private const int FirstToScroll = 5;

    /// <summary>
    /// Null until Initialize clicks a row; Select is the only place that sets it.
    /// </summary>
    private AttrStageInfo selectedStage = null!;
    private int selectedDeck;

    public static void Open(EAttr attr) => UIManager.Open<UIAttrStageDetail>(Template, underTopbar: true)?.Initialize(attr);

    private void Initialize(EAttr attr)
    {
        // At the front of the list, so the land lies behind glow, boss and shades.
        window.Children.Insert(0, new Place($"AttrStage{attr}"));
        frameStage.Sprite = UISpriteName.GetAttrFrame(attr);
        imageAttr.Sprite = UISpriteName.GetAttrIcon(attr, small: false);
        bossLv.Colour = EnumUtils.GetAttrColor(attr);
        ShowDecks();
        var rows = StagesData.Instance.GetAttrStageInfoList(attr);
        // Has to be connected before ClickItemAt below, or the first choice would be lost.
        stages.OnClickItem += Select;
        stages.SetItems(rows);
        // When every floor is locked the search gives -1, and the first row is taken instead.
        stages.ClickItemAt(Math.Max(0, rows.FindLastIndex(static row => !StagesData.Instance.IsLockAtdg(row))));
        RefreshTickets();
        Repeat(0.5f, RefreshTickets);
    }

    private void ShowDecks()
    {
        var group = new ToggleGroup();
        for (int i = 0; i < decks.Length; i++)
        {
            // A copy for each round: the handler would otherwise see i as it stands after the
            // loop.
            int number = i + 1;
            decks[i].Group = group;
            decks[i].Switched += on => { if (on) selectedDeck = number; };
        }
        // Switched on only now that the handlers are attached, which also sets selectedDeck.
        decks[DeckData.SelectedDeckType - 1].IsOn = true;
    }

    private void Select(AttrStageInfo row)
    {
        selectedStage = row;
        stage.Words = T("스테이지 {0}", row.Stage);
        start.Lacks = StagesData.Instance.IsLockAtdg(row);
        // Stage 8 scrolls to 6 * 105 = 630, which leaves stage 7 above it; near the end the range
        // of the area is the limit.
        if (row.Stage >= FirstToScroll && stages.Area is { } area) area.Offset = Math.Min(area.Range, (row.Stage - 2) * RowStep);
        if (MonstersData.Instance.MonsterInfoDic.GetValueOrDefault(row.Boss) is not { } info) return;
        bossLv.Text = $"Lv.{Numbers.Whole(row.BossLv)}";
        boss.Words = Named(info.name);
        bossSpine.ChangeMonsterSpineAsset(info, "fly");
    }

    private void RefreshTickets()
    {
        var ticket = UserData.Instance.TicketAttrStage;
        // Brings the charge up to date before count, readiness and remaining time are read from
        // it.
        ticket.UpdateCharge();
        start.SetCostText(ticket.GetCountText());
        start.Currency = "IconTicket";
        start.Short = !ticket.ReadyToUse;
        ticketTime.Text = ticket.GetChargeRemainText() ?? "";
        nextTicket.Active = ticketTime.Text.Length > 0;
    }

    private void HandleBtnSelect()
    {
        if (StagesData.Instance.IsLockAtdg(selectedStage)) GameUtils.Refuse("이전 스테이지를 클리어 후 입장 가능합니다.");
        else if (DeckData.Instance[selectedDeck] is not { Count: > 0 }) GameUtils.Refuse("UI/DragonDeck_Nobody");
        else
        {
            // An unchanged deck is passed as 0 and its dragons aren't loaded again.
            bool changes = selectedDeck != DeckData.SelectedDeckType;
            if (GameManager.Instance.EnterSideStage(new AttrSideStage(selectedStage, changes ? selectedDeck : 0), reloadDragon: changes)) UIManager.CloseAll();
        }
    }
}
