namespace Emberwild.Game;

/// <summary>The door to a feature. While that is locked it shows a lock and what opens it.</summary>
public sealed class Locker : Button
{
    private readonly Picture icon, padlock;
    private readonly Label words, condition;

    /// <param name="high">98 in the menu, 82 beside the battle</param>
    /// <param name="picture">the height of the icon</param>
    public Locker(Feature feature, Action<Locker> enter, float high = 98, float picture = 50) : base("MenuTile", $"Btn{feature.Name}")
    {
        Box = Box.At(0, 0, 78, high);
        Feature = feature;
        Do = () => enter(this);
        Children.Add(icon = new Picture(feature.Icon) { Box = Box.AroundPin(0.5f, 0, 0, high * 0.64f - 21, 0, picture) });
        Children.Add(words = new Label("hudSmall", T(feature.Text)) { Align = 0.5f, LineHeight = 15 });
        Children.Add(padlock = new Picture("IconLock") { Active = false, Box = Box.AroundPin(0.5f, 0, 0, 36, 0, 34) });
        Children.Add(condition = new Label("hudSmall")
        {
            Active = false, Wraps = true, LineHeight = 19, Align = 0.5f, Colour = "warn", Box = Box.Fill(4, 50, 4, 4),
        });
    }

    public Feature Feature { get; }
    public EContents Contents => Feature.Contents;

    public bool IsLocked => padlock.Active;

    public void Lock() => Show(locked: true);
    public void UnLock() => Show(locked: false);

    public void CheckLock() => Show(!ShortcutManager.Instance.CheckCondition(Feature, showToast: false));

    protected override void Arrange()
    {
        base.Arrange();
        float high = words.Split(Width - 6) ? 30 : 24;
        words.Put(3, Height - 4 - high, Width - 6, high);
    }

    private void Show(bool locked)
    {
        Sprite = locked ? "MenuTileLocked" : "MenuTile";
        icon.Opacity = locked ? 0.35f : 1;
        padlock.Active = condition.Active = locked;
        words.Active = !locked;
        int stage = MiscellaneousData.Instance.ContentsLockInfoDic.GetValueOrDefault(Contents)?.Stage ?? 0;
        condition.Words = stage > UserData.Instance.BestHighestStage ? T("LOCK_OPEN_TOOLTIP", Numbers.Whole(stage)) : T("UI/Common_Locked");
    }
}
