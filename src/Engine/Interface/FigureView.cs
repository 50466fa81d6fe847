using System.Numerics;

namespace Emberwild.Engine;

/// <summary>A living figure, standing on the middle of the lower edge. With <see cref="FaceWidth"/> only its head shows, as on cards.</summary>
public sealed class FigureView : Widget, ILoadsPictures
{
    private readonly Life life = new();
    private string figure, skin = "", animation = "idle";

    /// <param name="figure">A figure's name with its age, such as vulkarin_03.</param>
    public FigureView(string figure = "", string name = "") : base(name)
    {
        this.figure = figure;
        Add(life);
    }

    public string Figure { get => figure; set { if (figure != value) { figure = value; life.Load(); } } }
    public string Skin { get => skin; set { if (skin != value) { skin = value; life.Load(); } } }

    /// <summary>What it does all the time. Figures without it fly.</summary>
    public string Animation { get => animation; set { if (animation != value) { animation = value; life.Begin(); } } }

    /// <summary>Figures are drawn so many times as large as they stand in the field.</summary>
    public const float DrawnLarger = 3;

    /// <summary>1 is as large as in the battle.</summary>
    public float Zoom { get; set; } = 1;

    /// <summary>How much of the width the head takes. 0 shows the whole figure.</summary>
    public float FaceWidth { get; set; }

    /// <summary>Where the middle of the face lies, in shares of the size.</summary>
    public Vector2 FacePlace { get; set; } = new(0.51f, 0.58f);

    public bool Flipped { get; set; }

    /// <summary>Stays ready while it is hidden, for what comes and goes all the time.</summary>
    public bool Keeps { get; init; }

    /// <summary>Dark: nobody has met it yet.</summary>
    public bool Silhouette { get; set; }

    public Figure? Living => life.Figure;

    /// <summary>Nobody waits for a shadow: it may come into a screen that is open.</summary>
    public bool IsLoaded => Silhouette || figure.Length == 0 || !life.IsAnother && Living is { } living
        && (living.Data.Sheet is not { } sheet || World?.Find<GraphicsResources>()?.IsReady(sheet) != false);

    public event Action<Figure>? Loaded;

    protected override void Draw(Painter painter)
    {
        if (Living is not { } living) return;
        living.Tint = Silhouette || life.IsAnother ? Sprite.Shadow : default;
        float zoom = Zoom / DrawnLarger;
        Vector2 ground = new(Width / 2, Height);
        if (FaceWidth > 0)
        {
            var (middle, width) = Face(living.Data);
            zoom = FaceWidth * Width / width;
            ground = FacePlace * Size - middle * zoom;
        }
        if (Flipped) painter.Push(new Affine(-1, 0, 0, 1, Width, 0));
        painter.Push(new Affine(zoom, 0, 0, zoom, ground.X, ground.Y));
        living.Draw(painter);
        painter.Pop();
        if (Flipped) painter.Pop();
    }

    /// <summary>Where the middle of a face lies and how wide the head is, by the measures in which the art draws heads.</summary>
    private static (Vector2 Middle, float Width) Face(FigureData data)
    {
        var head = data.Skeleton.RestPlace("head") ?? Affine.Move(0, -data.Skeleton.Height * 0.6f);
        var (middle, width) = data.Skeleton.Name.StartsWith("dragon", StringComparison.Ordinal) ? (new Vector2(34, -82), 270) : (new Vector2(16, -88), 230);
        float size = MathF.Sqrt(MathF.Abs(head.A * head.D - head.B * head.C));
        return (head.Apply(middle) * data.Scale, width * size * data.Scale);
    }

    private sealed class Life : Component, ILateUpdate
    {
        private int asked;
        private (string, string) shown;

        public Figure? Figure { get; private set; }

        /// <summary>Still the one from before. Nobody should take it for the new one.</summary>
        public bool IsAnother => Figure is not null && shown.Item1 != View.figure;

        private FigureView View => (FigureView)Node;

        protected override void WhenEnabled()
        {
            if (Figure is null || shown != (View.figure, View.skin)) Load();
        }

        protected override void WhenDisabled()
        {
            asked++;
            if (!View.Keeps) Drop();
        }

        protected override void WhenDestroyed() => Drop();

        public void LateUpdate() => Figure?.Advance(World.Clock.Delta);

        public async void Load()
        {
            if (!Running) return;
            using var open = World.Load();
            int mine = ++asked;
            var view = View;
            try
            {
                var data = view.figure.Length == 0 ? null : await World.Assets.Load<FigureData>(view.figure);
                if (data is null && view.figure.Length > 0) World.Log.Damage($"There is no figure \"{view.figure}\"");
                if (data is not null && view.skin.Length > 0)
                {
                    var plain = data;
                    data = await plain.LoadSkin(view.skin);
                    plain.Release();
                }
                if (mine == asked)
                {
                    Drop();
                    if (data is not null) Show(data);
                }
                data?.Release();
            }
            catch (Exception e)
            {
                if (mine == asked) Drop();
                Node.World?.Log.Error($"The figure {view.figure} can't be shown", e);
            }
        }

        private void Show(FigureData data)
        {
            Figure = new Figure(data);
            shown = (View.figure, View.skin);
            Begin();
            // Most share their movements: a group would flap in step.
            Figure.Advance(World.Looks.Range(0f, 2f));
            View.Loaded?.Invoke(Figure);
        }

        public void Begin() => Figure?.Play(0, Figure.HasAnimation(View.animation) ? View.animation : "fly", true);

        private void Drop()
        {
            Figure?.Dispose();
            Figure = null;
        }
    }
}
