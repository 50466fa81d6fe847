namespace Emberwild.Game;

/// <summary>A sentence on a pill. It stays until it can have been read.</summary>
public sealed class ToastMessage : Toast
{
    public ToastMessage(string text, string icon = "") : base(new ToastPill(text, icon), nameof(ToastMessage)) =>
        (Text, DestroyTime) = (text, TimeToRead(text));

    public string Text { get; }
}
