namespace Emberwild.Game;

/// <summary>What a won wave brought: its time and gold. Lies below the banners, where nobody is left whom it could hide.</summary>
public sealed class ToastWaveReward(float lapSeconds, int gold) : Toast(new Panel("SubTab")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 166, 214, 25), Children = { GainsLine.Make("hudSmall", 20, lapSeconds, gold) },
}, nameof(ToastWaveReward), stacks: false);
