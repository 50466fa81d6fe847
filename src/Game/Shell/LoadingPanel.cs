namespace Emberwild.Game;

/// <summary>How far something is, what is being done, and a word of advice from the sheep meanwhile.</summary>
public sealed class LoadingPanel : Widget
{
    private const int Tips = 20;
    private const float TipSeconds = 6;

    private readonly ProgressBar bar;
    private readonly Label percent, task;
    private readonly Speech tip;
    private readonly FigureView runner;

    public LoadingPanel()
    {
        Box = Box.Pinned(0.5f, 1, 0, 0, 1280, 200);
        Children.Add(new Medal("clover", "SkillSlotGold") { Box = Box.Around(356, 46, 92, 92) });
        Children.Add(tip = new Speech("") { Box = Box.At(414, 12, 520, 64) });
        Children.Add(bar = new ProgressBar { Box = Box.At(300, 110, 680, 26) });
        Children.Add(runner = new FigureView("tori_01") { Animation = "fly", Zoom = 0.42f, Box = Box.At(300, 126) });
        Children.Add(percent = new Label("hudSmall").At(640, 123, 0.5f));
        Children.Add(task = new Label("hud").At(640, 162, 0.5f, 600));
        Add(new Teller());
    }

    public float Share => bar.Value;

    /// <param name="share">from 0 to 1</param>
    /// <param name="text">key of what is being done</param>
    public void Show(float share, string text)
    {
        Active = true;
        bar.Value = share;
        percent.Text = share.ToString("P", Numbers.Culture);
        task.Words = T(text);
        runner.MoveTo(new(680 * share, 0), 0.3f);
    }

    private sealed class Teller : Component
    {
        protected override void WhenEnabled() => Run(Tell());

        private Steps Tell()
        {
            while (true)
            {
                string key = $"UI/Title_Tip{World.Looks.Range(1, Tips + 1)}";
                ((LoadingPanel)Node).tip.Text = T(key);
                yield return GameUtils.GetCachedWait(TipSeconds);
            }
        }
    }
}
