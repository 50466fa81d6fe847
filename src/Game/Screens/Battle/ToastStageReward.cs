namespace Emberwild.Game;

/// <summary>What a won stage brought: its time, gold, and an evolution stone if one fell.</summary>
public sealed class ToastStageReward(float lapSeconds, int gold, int evolItemId) : Toast(new Panel("Toast")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 98, 420, 58),
    Children =
    {
        new Picture("IconClock").At(58, 29, 32),
        new Label("toast", LocalizeText.Format("UI/WaveReward_Seconds", lapSeconds.ToString("F2", Numbers.Culture))).At(80, 29),
        new Picture("IconSmallGold01").At(190, 29, 34),
        new Label("toast", Numbers.Whole(gold)) { Colour = "goldLight" }.At(212, 29),
        new Picture(UISpriteName.GetEvolutionStoneIcon(evolItemId)).At(338, 29, 38),
    },
}, nameof(ToastStageReward), stacks: false);
