using System.Numerics;
using Emberwild.Services;
using SkiaSharp;

namespace Emberwild.Engine;

/// <summary>A background that lives by itself. It goes on showing the place before until all of the next one is loaded.</summary>
public sealed class Place : Widget, ILoadsPictures
{
    /// <summary>Reaches that far over its edges, for a shaking camera.</summary>
    private const float Overlap = 40;

    private readonly SpriteList sprites = new();
    private PlaceData? next;
    private double begun, way, acting;
    private Sheet? sheet;

    public Place(string name) : base("Place")
    {
        Box = Box.Fill();
        Shows = name;
        Children.Add(Stage = new StageNode(this));
        Components.Add(new Pulse());
    }

    /// <summary>The name of the place's folder. Another one comes into sight as soon as it is loaded.</summary>
    public string Shows
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (Live) Open();
        }
    }

    public float Speed { get; set; } = 1;

    /// <summary>Has the coordinates of the place's file: the middle 1280 x 720 of what is seen.</summary>
    public Widget Stage { get; }

    /// <summary>What is seen now. Nothing before the first one is loaded.</summary>
    public PlaceData? Data { get; private set; }

    /// <summary>What the file of the place says, such as where eggs lie. Known before its pictures are.</summary>
    public Json Notes => (next ?? Data)?.Notes ?? Json.Null;

    public bool IsLoaded => Data is not null;

    /// <summary>Between <see cref="Play"/> and the end of the place's length.</summary>
    public bool Playing { get; private set; }

    /// <summary>An event of a place that plays, such as "change" when clouds hide everything; "end" at its end.</summary>
    public event Action<string>? Happened;

    /// <summary>For places that do something once: lets them do it from the start.</summary>
    public void Play() => (Playing, acting) = (true, 0);

    protected override void WhenLive() => Open();

    protected override void WhenStill()
    {
        if (next is not null && next != Data) Close(next);
        if (Data is not null) Close(Data);
        (next, Data) = (null, null);
    }

    private void Open()
    {
        if (next is not null && next != Data) Close(next);
        next = PlaceStore.Of(World!).Open(Shows);
        Arrive();
    }

    private void Close(PlaceData place) => PlaceStore.Of(World!).Close(place);

    /// <summary>Changes over to the next place once all of it can be drawn.</summary>
    private void Arrive()
    {
        if (next is null || next == Data || next.Sheets is not { } sheets) return;
        if (World!.Find<GraphicsResources>() is { } graphics && !sheets.All(graphics.IsReady)) return;
        if (Data is not null) Close(Data);
        (Data, begun, way) = (next, World.Clock.Now, 0);
    }

    private void Step()
    {
        Arrive();
        if (Data is null) return;
        way += Speed * Data.StartSpeed(World!.Clock.Now - begun) * World.Clock.Delta;
        if (!Playing) return;
        double before = acting;
        acting += World.Clock.Delta;
        foreach (var happening in Data.Notes["events"])
            if (happening[0].AsDouble > before && happening[0].AsDouble <= acting) Happened?.Invoke(happening[1].AsText);
        if (acting < Data.Length) return;
        Playing = false;
        Happened?.Invoke("end");
    }

    private Affine View
    {
        get
        {
            float scale = Data?.Scale(Width, Height) ?? 1;
            return new Affine(scale, 0, 0, scale, (Width - ScreenView.LeastWidth * scale) / 2, (Height - ScreenView.LeastHeight * scale) / 2);
        }
    }

    protected override void Draw(Painter painter)
    {
        if (Data is null) return;
        var view = View;
        var seen = SKRect.Create(-view.X / view.A, -view.Y / view.A, Width / view.A, Height / view.A);
        seen.Inflate(Overlap, Overlap);
        var time = new PlaceTime(World!.Clock.Now - begun, way, (float)acting);
        painter.Push(view);
        foreach (var layer in Data.Layers)
        {
            if (Data.IsFixed) Add(layer, layer.Corner(time, time.Wave(Data.Pan), seen.Left, seen.Right), time, seen, painter);
            else AddCopies(layer, time, seen, painter);
        }
        Flush(painter);
        painter.Pop();
    }

    private void AddCopies(PlaceLayer layer, in PlaceTime time, SKRect seen, Painter painter)
    {
        var first = layer.FirstCorner(time, seen.Left, seen.Top);
        for (float y = first.Y; y < seen.Bottom; y += ScreenView.LeastHeight)
        {
            for (float x = first.X; x < seen.Right; x += layer.Step) Add(layer, new Vector2(x, y), time, seen, painter);
            if (!layer.Falls) return;
        }
    }

    private void Add(PlaceLayer layer, Vector2 corner, in PlaceTime time, SKRect seen, Painter painter)
    {
        Add(layer, layer.At(corner, time), time, layer.IsPinned ? null : seen, painter);
        foreach (var thing in layer.Things) Add(thing, thing.Around(corner + thing.Place - layer.Place, time), time, null, painter);
    }

    private void Add(PlacePicture picture, in Affine matrix, in PlaceTime time, SKRect? seen, Painter painter)
    {
        foreach (ref readonly var tile in picture.Tiles.AsSpan())
        {
            float left = matrix.X - tile.OriginX * tile.Unit;
            if (seen is { } area && (left > area.Right || left + tile.Rect.Width * tile.Unit < area.Left)) continue;
            if (sheet != Data!.Sheets![tile.Sheet]) Flush(painter);
            sheet = Data.Sheets[tile.Sheet];
            sprites.Add(picture.Sprite(tile, matrix, time));
        }
    }

    private void Flush(Painter painter)
    {
        if (sprites.Count > 0) painter.Draw(sheet!, sprites.Sprites);
        sprites.Clear();
    }

    protected override void PaintChildren(Painter painter)
    {
        if (Data is null) return;
        base.PaintChildren(painter);
        if (Data.Lettering is not { } lettering) return;
        painter.Push(View);
        Add(lettering, lettering.Around(lettering.Place, default), default, null, painter);
        Flush(painter);
        painter.Pop();
    }

    private sealed class StageNode : Widget
    {
        private readonly Place place;

        public StageNode(Place place) : base("Stage") => (this.place, Box) = (place, Box.At(0, 0, ScreenView.LeastWidth, ScreenView.LeastHeight));

        public override Affine LocalMatrix => place.View;
    }

    private sealed class Pulse : Component, IUpdate
    {
        public void Update() => ((Place)Node).Step();
    }
}
