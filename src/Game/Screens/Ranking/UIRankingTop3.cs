/*
 * Shows one step of the podium with portrait, trophy, score and speech bubble, and animates its
 * arrival. Show fills the step and starts Enter only when the ranking kind or the player differs
 * from the last one shown, so a mere refresh does not replay the motion. If the step is not live
 * yet, WhenLive starts it later. Arrange sizes the bubble to its text.
 */
namespace Emberwild.Game;

/// <summary>One of the first three on the podium, with the words everybody reads. Its place is the middle of the step.</summary>
public sealed class UIRankingTop3 : Widget
{
    private const float Rise = 0.35f, Between = 0.16f, Beside = 196, Above = 280, OneLine = 46, TwoLines = 68;

    private readonly int place;
    private readonly float size;
    private readonly PortraitPicture portrait;
    private readonly Picture trophy, land;
    private readonly Label name, score;
    private readonly Widget figure;
    private readonly Speech speech;
    /// <summary>
    /// Kind and user id of the entry last shown, empty until there was one.
    /// </summary>
    private string shown = "";

    public UIRankingTop3(int place, float size) : base($"Top{place}")
    {
        (this.place, this.size) = (place, size);
        Children.Add(
        [
            new Glow("#07152A", 0.6f).Around(0, 2, size * 0.5f, 8),
            figure = new Widget
            {
                Children =
                {
                    (portrait = new PortraitPicture().At(0, -size * 0.46f, size)),
                    (trophy = new Picture(UISpriteName.GetTrophyIcon(place)).At(size * 0.42f, -26, 64)),
                },
            },
            speech = new Speech("") { SaidBelow = true },
            name = new Label("hud") { Plain = true }.At(0, 40, 0.5f, 160), land = new Picture().At(-34, 72, 28),
            score = new Label("number") { Colour = "goldLight" }.At(-14, 73),
        ]);
    }

    public void Show(Represent? entry, ERankingType kind)
    {
        bool known = entry is { uuid.Length: > 0 };
        trophy.Active = land.Active = figure.Active = known;
        name.Words = known ? VillageTables.NameOf(entry!.userNickName) : "-";
        score.Text = known ? Numbers.Whole(entry!.CurrentRankingInfo.SCORE) : "";
        speech.Text = known ? VillageTables.SpeechOf(entry!.uuid, entry.Speech) : "...";
        // An empty step says three dots; a known player without a speech gets no bubble.
        speech.Active = !known || entry!.Speech.Length > 0;
        // Comes before the return for empty steps, as their bubble text has changed too.
        Relayout();
        if (!known) return;
        portrait.Icon = PortraitsData.Instance.GetPortraitIconName(entry!.portraitIndex);
        land.Sprite = UISpriteName.GetAttrIcon(kind, (EAttr)kind);
        if (shown == $"{kind}{entry.uuid}") return;
        shown = $"{kind}{entry.uuid}";
        // Before the step is live only the key is kept, and WhenLive plays the entrance from it.
        if (Live) Enter();
    }

    /// <summary>What needs more than a line grows upwards: beside it stand the others.</summary>
    protected override void Arrange()
    {
        // A text measuring 250 fits in one line on the first step, which allows 280, but takes two
        // on the others, which allow 196.
        float wide = speech.Measure(0).X, widest = place == 1 ? Above : Beside, high = wide > widest ? TwoLines : OneLine;
        // Half the height is taken off so that the lower edge stays at -size - 22. For a size of
        // 146 that edge is at -168, and the middle is at -191 with one line or -202 with two.
        speech.Box = Box.Around(0, -size - 22 - high / 2, Math.Min(wide, widest), high);
        base.Arrange();
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        if (shown.Length > 0) Enter();
    }

    /// <summary>The third comes first; what they say comes when all are there.</summary>
    private void Enter()
    {
        // A quick switch of tabs can start this while the last entrance still runs; old motions
        // would pull against the new ones.
        figure.StopMotions();
        speech.StopMotions();
        (figure.Position, figure.Opacity, speech.Scale) = (new(0, 70), 0, default);
        // The third place starts at 0, the second at 0.16 and the first at 0.32 seconds.
        figure.MoveTo(default, Rise).Delay((3 - place) * Between).Ease(Ease.OutBack);
        figure.FadeTo(1, Rise / 2).Delay((3 - place) * Between);
        // The bubble waits 0.35 + 0.48 = 0.83 seconds on each step, after the first place has
        // landed at 0.67.
        speech.ScaleTo(1, Rise).Delay(Rise + 3 * Between).Ease(Ease.OutBack);
    }
}
