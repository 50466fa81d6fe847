namespace Emberwild.Game;

/// <summary>A title, and a sentence if there is one, above whatever is asked in the middle of the window.</summary>
public sealed class ToastMessageCenter : Toast
{
    public ToastMessageCenter(string title, string message) : base(new Panel("ToastPill")
    {
        Box = Box.Pinned(0.5f, 0, 0, 92, 480, 66),
        Children =
        {
            new Label("toast", title) { Align = 0.5f, Box = message.Length > 0 ? Box.Across(3, 32, 24, 24) : Box.Fill(24, 0, 24) },
            new Label("toast", message) { Align = 0.5f, Box = Box.Across(31, 32, 24, 24) },
        },
    }, nameof(ToastMessageCenter)) => DestroyTime = TimeToRead(title + message);
}
