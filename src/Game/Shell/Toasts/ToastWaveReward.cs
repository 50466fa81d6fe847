namespace Emberwild.Game;

/// <summary>What a won wave brought: its time and gold. Lies for a moment where the best stage stands, so that it hides nobody.</summary>
public sealed class ToastWaveReward(float lapSeconds, int gold) : Toast(new Panel("SubTab")
{
    Box = Box.Pinned(0.5f, 0, 0, 37, 214, 26),
    Children =
    {
        new Picture("IconClock").At(22, 14, 20),
        new Label("hudSmall", LocalizeText.Format("UI/WaveReward_Seconds", lapSeconds.ToString("F2", Numbers.Culture))).At(36, 14),
        new Picture("IconSmallGold01").At(120, 14, 21),
        new Label("hudSmall", Numbers.Whole(gold)) { Colour = "goldLight" }.At(134, 14, 0, 74),
    },
}, nameof(ToastWaveReward), stacks: false);
