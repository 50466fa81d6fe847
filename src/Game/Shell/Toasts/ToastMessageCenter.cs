namespace Emberwild.Game;

/// <summary>A title, and a sentence if there is one, in the middle of the window.</summary>
public sealed class ToastMessageCenter : Toast
{
    public ToastMessageCenter(string title, string message) : base(new Panel("Toast")
    {
        Box = Box.Centre(620, 98),
        Children =
        {
            new Label("heading", title) { Align = 0.5f, Colour = "goldLight", Box = message.Length > 0 ? Box.Across(14, 36, 20, 20) : Box.Fill(20, 0, 20) },
            new Label("toast", message) { Align = 0.5f, Box = Box.Across(52, 32, 20, 20) },
        },
    }, nameof(ToastMessageCenter)) => DestroyTime = TimeToRead(title + message);
}
