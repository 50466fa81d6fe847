namespace Emberwild.Game;

public enum EMissionFold { Normal, Folding, Goal }

/// <summary>
/// The mission of the moment beside the battle: what to do and how far it is. It folds away to the edge;
/// once it is done it shines, and a press fetches the reward. Folded it still says whose it is. 280 wide.
/// </summary>
public abstract class FloatingMission : Widget
{
    protected const float Low = 62;
    private const float Wide = 280, Folded = 96;

    /// <summary>So much of a folded one lies beyond the edge of the window.</summary>
    private const float Hidden = 26;

    private readonly Glow light = new("#9BEA7C", 0.6f);
    private readonly Picture icon, arrow = new("IconArrowLeft"), unfold = new("IconArrowRight"), gift = new("IconGift");
    private readonly Button body, tab;

    protected FloatingMission(string sprite, Words owner, string name) : base(name)
    {
        TMPOwner = new Label("hudSmall", owner);
        icon = new Picture(sprite);
        body = new Button("PanelGlass", "Mission") { Do = HandleClick };
        tab = new Button("PanelGlass", "Fold") { Do = OnClickFold, Children = { arrow } };
        body.Children.Add([icon, TMPOwner, TMPTutorialTitle, TMPTutorialCount, unfold, gift]);
        Children.Add([light, tab, body]);
        Show(EMissionFold.Normal);
    }

    protected Label TMPOwner { get; }
    protected Label TMPTutorialTitle { get; } = new("labelSmall");
    protected Label TMPTutorialCount { get; } = new("label") { Align = 1, Colour = "goldLight" };
    protected Button Body => body;

    /// <summary>While it is unfolded.</summary>
    protected abstract float High { get; }

    /// <summary>A press on the body leads to what is to be done, rather than folding it away.</summary>
    public bool ShortcutReady { get; protected set; } = true;

    public EMissionFold Fold { get; private set; }

    /// <summary>Another mission has the place above the lord.</summary>
    public bool IsBelow
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Show(Fold);
        }
    }

    protected bool IsFolded => Fold == EMissionFold.Folding || IsBelow;

    public void SetCount(int current, int goal) => TMPTutorialCount.Text = $"{Numbers.Whole(Math.Min(current, goal))} / {Numbers.Whole(goal)}";

    public void ShowDetail() => Show(EMissionFold.Normal);
    public void HideDetail() => Show(EMissionFold.Folding);

    public virtual void AchieveGoal()
    {
        if (Fold == EMissionFold.Goal) return;
        Show(EMissionFold.Goal);
        if (Live) body.Play("popupOpen");
    }

    public abstract void HandleClick();

    public void OnClickFold()
    {
        if (Fold == EMissionFold.Goal) return;
        if (Fold == EMissionFold.Normal) HideDetail();
        else Unfold();
    }

    protected void Unfold()
    {
        ShortcutReady = true;
        if (IsBelow) PutInto(Parent!, 0);
        ShowDetail();
    }

    protected virtual void Show(EMissionFold fold)
    {
        Fold = fold;
        bool goal = fold == EMissionFold.Goal, folded = IsFolded;
        body.Sprite = goal ? "BtnGreen" : "PanelGlass";
        light.Active = gift.Active = goal;
        gift.StopMotions();
        if (goal) gift.Play("redDot");
        tab.Active = fold == EMissionFold.Normal && !folded;
        unfold.Active = folded && !goal;
        TMPOwner.Active = folded;
        TMPTutorialTitle.Active = !folded;
        TMPTutorialCount.Active = tab.Active;
        Relayout();
    }

    public override System.Numerics.Vector2 Measure(float widest) => new(Wide, IsFolded ? Low : High);

    protected override void Arrange()
    {
        bool folded = IsFolded;
        float middle = (folded ? Low : High) / 2;
        light.Put(-50, middle - 60, folded ? Wide / 2 : Wide + 100, 120);
        tab.Put(Wide - 18, middle - 22, 40, 44);
        arrow.Put(19, 13, 18, 18);
        body.Put(folded ? -Hidden : 0, 0, folded ? Folded : Wide, 2 * middle);
        if (folded)
        {
            icon.Put(28, 5, 34, 34);
            unfold.Put(Folded - 26, 13, 18, 18);
            gift.Put(Folded - 36, 7, 28, 28);
            TMPOwner.At((Folded + Hidden) / 2, 46, 0.5f, Folded - Hidden - 8);
            return;
        }
        icon.Put(10, middle - 21 - (Fold == EMissionFold.Goal ? 2 : 0), 42, 42);
        gift.Put(Wide - 57, middle - 24, 42, 42);
    }
}
