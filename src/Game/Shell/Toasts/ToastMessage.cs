namespace Emberwild.Game;

/// <summary>A sentence on a pill.</summary>
public sealed class ToastMessage(string text, string icon = "") : Toast(new ToastPill(text, icon), nameof(ToastMessage));
