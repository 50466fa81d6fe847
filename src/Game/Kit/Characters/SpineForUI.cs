using System.Numerics;
using SkiaSharp;

namespace Emberwild.Game;

/// <summary>A character that a screen directs: it changes, moves about and plays what it is told. A tap makes it strike a pose.</summary>
public sealed class SpineForUI : Widget, IPressable
{
    private readonly FigureView view = new();
    private SKColor colour = SKColors.White;
    private bool posesOnArrival;

    public SpineForUI(string name = "") : base(name)
    {
        Touchable = true;
        Middle = new(0.5f, 1);
        Children.Add(view);
        view.Loaded += Enter;
    }

    /// <summary>Makes everybody so high, in units, whatever their size in the game. 0 leaves them as they are.</summary>
    public float High { get; set; }

    /// <summary>How far wings and horns may reach, to each side and up. Those who would need more become smaller.</summary>
    public Vector2 Room { get; init; } = new(float.MaxValue);

    /// <summary>Stands as if painted, and doesn't answer.</summary>
    public bool IsStill { get; set { field = value; if (Living is { } figure) figure.Speed = value ? 0 : 1; } }

    /// <summary>The name of whoever stands there.</summary>
    public string Shown => view.Figure;

    /// <summary>As large as it is drawn once it has arrived.</summary>
    public float Zoom => view.Zoom;

    /// <summary>The pose after a tap is playing.</summary>
    public bool IsPosing { get; private set; }

    /// <summary>An animation that <see cref="ChangeAni"/> plays once isn't over.</summary>
    public bool mAniState { get; private set; }

    /// <summary>It can be seen from now on, as large as it stays.</summary>
    public event Action? Arrived;

    private Figure? Living => view.Living;

    /// <summary>Strikes a pose when it arrives.</summary>
    public void ChangeDragonSpineAsset(string dragonCode, EEvolution evolution, string aniKey)
    {
        if (ChangeCommonSpineAsset(Named(dragonCode, evolution), aniKey)) posesOnArrival = true;
    }

    public void ChangeDragonSpineAssetAni(string dragonCode, EEvolution evolution, string aniKey) =>
        ChangeCommonSpineAsset(Named(dragonCode, evolution), aniKey);

    /// <summary>False when the same one stands there already. One that couldn't be loaded is tried again.</summary>
    public bool ChangeCommonSpineAsset(string code, string aniKey, string skin = "")
    {
        bool changes = view.Figure != code || Living is null;
        if (changes)
        {
            posesOnArrival = false;
            view.Figure = "";
        }
        (view.Skin, view.Animation, view.Figure) = (skin, aniKey, code);
        return changes;
    }

    public void ChangeCommonSpineAssetWithSkin(string code, string skin, string aniKey) => ChangeCommonSpineAsset(code, aniKey, skin);

    /// <summary>Many monsters and bosses wear the colours of their attribute.</summary>
    public void ChangeMonsterSpineAsset(MonsterInfo row, string aniKey) => ChangeCommonSpineAsset(row.code, aniKey, row.useSkin ? row.attrStr : "");

    /// <summary>Somebody whose figure is loaded already comes at once.</summary>
    public void ChangeSpineAsset(FigureData asset, string aniKey) => ChangeCommonSpineAsset(asset.Name, aniKey, asset.Skin);

    /// <summary>An animation played once is followed by idle, and nothing else can begin meanwhile.</summary>
    public void ChangeAni(string aniKey, bool loop)
    {
        if (mAniState || Living is not { } figure) return;
        SkeletonAnimUtil.PlayFromSetupPose(figure, aniKey, loop, 0);
        if (loop) return;
        mAniState = true;
        figure.Queue(0, "idle", loop: true);
    }

    /// <summary>Afterwards it goes on with what it does all the time. Monsters know no pose.</summary>
    public void PoseAnimation()
    {
        if (IsPosing || Living is not { } figure || !figure.HasAnimation("pose")) return;
        IsPosing = true;
        SkeletonAnimUtil.PlayFromSetupPose(figure, "pose", false, 0);
        figure.Queue(0, view.Animation, loop: true);
    }

    void IPressable.PointerClick(Pointer pointer)
    {
        if (IsPosing || IsStill || Living is null) return;
        PoseAnimation();
        Call(World!, view.Figure);
    }

    /// <summary>Each age of a dragon has a voice. Nobody else speaks.</summary>
    public static void Call(World world, string figure)
    {
        string voice = figure[(figure.LastIndexOf('_') + 1)..] switch { "01" => "chirp_hatch", "02" => "chirp_hatchling", "03" => "chirp_adult", _ => "" };
        if (voice.Length > 0) world.Find<Sounds>()?.Play(voice);
    }

    /// <summary>Away from where the layout put it.</summary>
    public void SetPosition(float x, float y) => Position = new(x, y);
    public void SetScale(float scale) => view.Zoom = scale;
    public void FlipX(bool flip) => view.Flipped = flip;
    public void SetNormal() => SetColour(SKColors.White);
    public void SetBlack() => SetColour(SKColors.Black);

    /// <summary>For whoever the player hasn't met.</summary>
    public void SetSilhouette() => view.Silhouette = true;

    /// <summary>1 as it is, less for whoever stands in the background.</summary>
    public void SetLight(float share)
    {
        byte light = (byte)(255 * share);
        SetColour(new(light, light, light));
    }

    private void SetColour(SKColor value)
    {
        view.Silhouette = false;
        colour = value;
        if (Living is { } figure) figure.Colour = value;
    }

    private static string Named(string dragonCode, EEvolution evolution) => $"{dragonCode}_{(int)evolution + 1:D2}";

    private float Fitting(Figure figure)
    {
        var bounds = figure.Bounds;
        return Math.Min(High / figure.Height, Math.Min(Room.X / Math.Max(-bounds.Left, bounds.Right), Room.Y / -bounds.Top));
    }

    private void Enter(Figure figure)
    {
        IsPosing = mAniState = false;
        if (High > 0) SetScale(FigureView.DrawnLarger * Fitting(figure));
        (figure.Colour, figure.Speed) = (colour, IsStill ? 0 : 1);
        figure.Completed += _ => IsPosing = mAniState = false;
        if (posesOnArrival) PoseAnimation();
        Arrived?.Invoke();
    }

    /// <summary>Where a part of the body is while it rests, seen from where the layout put the figure.</summary>
    public Vector2 PlaceOf(string bone) => Living is { } figure ? figure.RestPlace(bone) * (view.Zoom / FigureView.DrawnLarger) : default;

    protected override bool Contains(Vector2 point)
    {
        if (Living is not { } figure) return false;
        float pixel = view.Zoom / FigureView.DrawnLarger;
        return figure.Bounds.Contains((point.X - Width / 2) / pixel, (point.Y - Height) / pixel);
    }
}
