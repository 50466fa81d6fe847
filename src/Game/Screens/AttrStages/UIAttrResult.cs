/*
 * Shows the gains of a won attribute stage and counts down five seconds to the way home. Show
 * opens the popup, hands over the callback for its closing and lets SetRewardInfo fill it and
 * start the countdown. Update then draws the remaining time and, at zero, does what the home
 * button does. The other two buttons go through Enter, which closes the popup only if the next
 * stage could be entered. The field until steers all this: while it is infinite, no countdown
 * runs.
 */
namespace Emberwild.Game;

/// <summary>What an attribute stage brought, and the question what comes next. Whoever doesn't answer goes home.</summary>
public sealed class UIAttrResult : ZelmarUI, IUpdate
{
    private static readonly Template Template = new(nameof(UIAttrResult), static () => new UIAttrResult().Build());

    private const float AutoReturnSeconds = 5, Sleeping = 1.7f;

    private readonly FigureView boss = new("", "Boss") { Zoom = 0.96f, Box = Box.At(296, 84) };
    private readonly Row rewards = new() { Gap = 24, Along = 0.5f, Box = Box.At(20, 70, 580, 108) };
    private readonly Label remainTime = new("label") { Colour = "warn" };
    private readonly ProgressBar left = new() { Box = Box.At(150, 248, 320, 14) };
    private readonly ActionButton home = new(Look.Blue, T("UI/AttrResult_End"), "IconHome", "Home") { Box = Box.At(28, 302, 172, 62) };
    private readonly ActionButton again = new(Look.Blue, T("UI/AttrResult_Again"), "IconRefresh", "Again") { Box = Box.At(212, 302, 172, 62) };
    private readonly ActionButton next = new(Look.Gold, T("UI/AttrResult_Next"), "IconArrowUp", "Next") { Box = Box.At(396, 302, 196, 62) };
    /// <summary>
    /// The clock time at which the player is sent home. Infinity means that the countdown hasn't
    /// begun or that an answer was given.
    /// </summary>
    private double until = double.PositiveInfinity;

    private UIAttrResult()
    {
        (home.Do, again.Do, next.Do) = (OnClickEnd, OnClickReStart, OnClickNextStage);
        (again.Refuse, next.Refuse) = (OnClickReStart, OnClickNextStage);
        // Without a ready ticket both are marked as disabled, yet Refuse leads to the same
        // handlers as Do, so EnterSideStage has the last word.
        again.Disabled = next.Disabled = !UserData.Instance.TicketAttrStage.ReadyToUse;
    }

    /// <summary>
    /// Null when the current side stage isn't an attribute stage; the readers below allow for that.
    /// </summary>
    private static AttrSideStage? Won => GameManager.Instance.SideStage as AttrSideStage;

    private PopupGround Build() => new(this, new Widget
    {
        Box = Box.Centre(620, 400, 0, 86),
        Children =
        {
            new Glow("#BFE6FF").Around(310, -86, 330, 190), new Rays("#E6F6FF", 0.25f).Around(310, -66, 380), boss,
            new PopupFrame(T("UI/AttrResult_Title"), 620, 400)
            {
                Box = Box.Fill(),
                Children =
                {
                    rewards,
                    new Row
                    {
                        Gap = Space.Small, Along = 0.5f, Box = Box.At(20, 210, 580, 32),
                        Children = { new Picture("IconClock") { Box = Box.At(0, 0, 0, 28) }, remainTime },
                    },
                    left, home, again, next,
                },
            },
        },
    });

    /// <summary>False when it can't be shown now.</summary>
    public static bool Show(IReadOnlyList<ItemAmount> gains, Action closed)
    {
        // On false the callback was never handed over, so the caller has to go on by itself.
        if (UIManager.InstanceOrNone is null || UIManager.Open<UIAttrResult>(Template) is not { } popup) return false;
        popup.SetCloseCB(closed);
        popup.SetRewardInfo(gains);
        return true;
    }

    private void SetRewardInfo(IReadOnlyList<ItemAmount> gains)
    {
        // An Id of 0 is an empty entry and gets no cell.
        foreach (var gain in gains) if (gain.Id != 0) rewards.Children.Add(new UICommonItem(gain) { Box = Box.At(0, 0, 108, 108) });
        // Counted from the filling of the popup, not from its construction.
        until = World.Clock.Now + AutoReturnSeconds;
        left.Show(1);
        // Behind the last floor there is none.
        if (NextFloor is null) (next.Active, home.Box, again.Box) = (false, Box.At(28, 302, 274, 62), Box.At(318, 302, 274, 62));
        // Comes last, because an unknown boss ends the method: rewards, countdown and buttons are
        // ready by then, and only the figure is missing.
        if (Won is not { } won || MonstersData.Instance.MonsterInfoDic.GetValueOrDefault(won.Row.Boss) is not { } row) return;
        (boss.Skin, boss.Figure) = (row.useSkin ? row.attrStr : "", row.code);
        boss.Loaded += static figure => figure.Freeze("dying", Sleeping);
    }

    /// <summary>Real seconds, however fast the battle goes.</summary>
    public void Update()
    {
        if (double.IsInfinity(until)) return;
        // Held at 0, so neither text nor bar runs below it and the comparison with 0 further down
        // is exact.
        float remains = Math.Max(0, (float)(until - World.Clock.Now));
        // The cast cuts off the fraction: 3.7 seconds read as 3 while the bar stands at 0.74, and
        // the last second reads 0.
        remainTime.Text = $"{(int)remains} {LocalizeText.Translate(" 초 후 복귀합니다.")}";
        left.Show(remains / AutoReturnSeconds);
        // If the popup may not close yet, the time stays at 0 and the next Update tries again.
        if (remains == 0 && UIManager.MayClose) OnClickEnd();
    }

    public override void Back() => OnClickEnd();

    private void OnClickEnd()
    {
        // Stops Update before closing, so that it can't call this a second time.
        until = double.PositiveInfinity;
        // Only the way home reserves this notice; entering another stage doesn't.
        TutorialManager.Instance.ReserveNoti(EContents.Relic);
        Close();
    }

    private void OnClickReStart() => Enter(Won?.Row as AttrStageInfo);
    private void OnClickNextStage() => Enter(NextFloor);

    /// <summary>
    /// The sum comes before the ??: after stage 7 it asks for 8, and without a won stage for 0.
    /// </summary>
    private static AttrStageInfo? NextFloor => StagesData.Instance.GetAttrStageInfo(Won?.Id.Stage + 1 ?? 0);

    /// <summary>Those on the field fight on.</summary>
    private void Enter(AttrStageInfo? row)
    {
        // When there is no row or the entry fails, the popup stays open and its countdown goes on.
        if (row is null || !GameManager.Instance.EnterSideStage(new AttrSideStage(row, Won!.Deck), reloadDragon: false)) return;
        until = double.PositiveInfinity;
        Close();
    }
}
