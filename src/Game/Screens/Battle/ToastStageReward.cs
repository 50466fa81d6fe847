namespace Emberwild.Game;

/// <summary>What a won stage brought: its time, gold, and an evolution stone if one fell.</summary>
public sealed class ToastStageReward(float lapSeconds, int gold, int evolItemId) : Toast(new Panel("Toast")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 98, 460, 58),
    Children =
    {
        new Picture("IconClock").At(78, 29, 32),
        new Label("toast", LocalizeText.Format("UI/WaveReward_Seconds", lapSeconds.ToString("F2", Numbers.Culture))).At(100, 29),
        new Picture("IconSmallGold01").At(210, 29, 34),
        new Label("toast", gold.ToString("#,##0", Numbers.Culture)) { Colour = "goldLight" }.At(232, 29),
        new Picture(UISpriteName.GetEvolutionStoneIcon(evolItemId)).At(358, 29, 38),
    },
}, nameof(ToastStageReward));
