namespace Emberwild.Game;

/// <summary>Another keeper lends a hand against a visitor: who, and what that does.</summary>
/// <param name="portrait">empty for the two of the Nest, who help when nobody else does</param>
public sealed class ToastAdventBuffHelper(string helper, string portrait, string help) : Toast(new Panel("Toast")
{
    Box = Box.Pinned(0.5f, 0, UIGame.MonsterSide, 98, 470, 78),
    Children =
    {
        portrait.Length > 0
            ? new RoundIcon(portrait, "SkillSlotGold") { Touchable = false, Box = Box.Around(52, 42, 72, 72) }
            : new Medal("clover", "SkillSlotGold", 72) { Box = Box.Around(52, 42, 72, 72) },
        new Label("label", portrait.Length > 0 ? helper : T("UI/AdventHelper_NpcName")) { Colour = "goldLight" }.At(100, 26, 0, 350),
        new Label("caption", help) { Wraps = true, LineHeight = 20, AlignDown = 0, Box = Box.At(100, 38, 350, 42) },
    },
}, nameof(ToastAdventBuffHelper), stacks: false);
