namespace Emberwild.Game;

/// <summary>What a won stage brought: its time, gold, and an evolution stone if one fell.</summary>
public sealed class ToastStageReward(float lapSeconds, int gold, int evolItemId) : Toast(new Panel("Toast")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 98, 420, 58),
    Children = { GainsLine.Make("toast", 33, lapSeconds, gold, UISpriteName.GetEvolutionStoneIcon(evolItemId)) },
}, nameof(ToastStageReward), stacks: false);
