namespace Emberwild.Game;

/// <summary>The small sign that something is being waited for. The dots behind its word come one by one and begin anew.</summary>
public sealed class MiniLoading : MonoSingleton<MiniLoading>
{
    private const int MostDots = 5;
    private const float BetweenDots = 0.7f;

    private readonly Canvas canvas = new("MiniLoading", DrawOrder.Busy);
    private readonly Label words = new("toast") { Box = Box.Fill(96, 0, 12) };
    private Routine? counting;

    protected override void Init()
    {
        canvas.Active = false;
        canvas.Children.Add(new Panel("ToastPill")
        {
            Box = Box.Centre(260, 62), Children = { new BusySign { Box = Box.At(44, 13, 36, 36) }, words },
        });
        Node.Children.Add(canvas);
    }

    public void ShowMiniLoading()
    {
        canvas.Active = true;
        counting?.Stop();
        counting = Run(CountDots());
    }

    public void HideMiniLoading()
    {
        canvas.Active = false;
        counting?.Stop();
    }

    private Steps CountDots()
    {
        for (int dots = 0; ; dots = (dots + 1) % (MostDots + 1))
        {
            words.Text = LocalizeText.Translate("NOW_LOADING") + new string('.', dots);
            yield return GameUtils.GetCachedWait(BetweenDots);
        }
    }
}
