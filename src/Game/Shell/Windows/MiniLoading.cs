namespace Emberwild.Game;

/// <summary>The small sign that something is being waited for.</summary>
public sealed class MiniLoading : MonoSingleton<MiniLoading>
{
    private readonly Canvas canvas = new("MiniLoading", DrawOrder.Busy);

    protected override void Init()
    {
        canvas.Active = false;
        canvas.Children.Add(new Panel("ToastPill")
        {
            Box = Box.Centre(260, 62),
            Children = { new BusySign { Box = Box.At(26, 13, 36, 36) }, new Label("toast", T("NOW_LOADING")) { Align = 0.5f, Box = Box.Fill(70, 0, 24) } },
        });
        Node.Children.Add(canvas);
    }

    public void ShowMiniLoading() => canvas.Active = true;
    public void HideMiniLoading() => canvas.Active = false;
}
