namespace Emberwild.Game;

/// <summary>What a won wave brought: its time and gold. Lies for a moment where the best stage stands, so that it hides nobody.</summary>
public sealed class ToastWaveReward(float lapSeconds, int gold) : Toast(new Panel("SubTab")
{
    Box = Box.Pinned(0.5f, 0, 0, 38, 214, 25), Children = { GainsLine.Make("hudSmall", 20, lapSeconds, gold) },
}, nameof(ToastWaveReward), stacks: false);
