using System.Numerics;

namespace Emberwild.Game;

public enum EIncubationStatus { NONE, Incubating, IncubateDone }

/// <summary>An incubator: the nest, the egg in it, and what is to be known about both. It can move over to the side to make room for a panel.</summary>
public sealed class UIIncubationBox : Widget
{
    private const float High = 168, SmallHigh = 132, Wide = 228, SmallWide = 164, SlideSeconds = 0.28f;

    private static readonly Vector2 NestSize = new(200, 120), NestMiddle = new(100, 66);

    private readonly Incubation incubator;
    private readonly Picture nest = new("Nest") { Stretches = true };
    private readonly EffectView warmth = new("") { Waits = true, Silent = true },
        crack = new("EggCrack") { Waits = true, Silent = true }, laid = new("EggLaid") { Waits = true };
    private readonly Rays light = new("#FFF3C8", 0.5f) { Active = false };
    private readonly LivingEgg egg = new() { IsLarge = true };
    private readonly Button place;
    private readonly Speech speech = new("");
    private readonly NestCard card;
    private int shownEgg;

    /// <param name="number">from 1</param>
    public UIIncubationBox(int number) : base($"Incubator{number}")
    {
        incubator = Hatchery.Incubators[number - 1];
        place = new Button(name: $"Egg{number}") { Do = OnClickIncubation, Children = { light, warmth, crack, laid } };
        card = new NestCard($"Nest{number}") { Do = OnClickIncubation };
        warmth.Children.Add(egg);
        egg.Moved += () => { if (egg.Ready) crack.Play(); };
        Children.Add([nest, place, speech, card]);
    }

    /// <summary>Nobody lies here, and somebody could.</summary>
    public Action? Fill { get; init; }

    public EIncubationStatus IncubationStatus =>
        Hatchery.EggIn(incubator) is null ? EIncubationStatus.NONE : incubator.ReadyToIncubate ? EIncubationStatus.IncubateDone : EIncubationStatus.Incubating;

    public bool IsReady => IncubationStatus == EIncubationStatus.IncubateDone;

    /// <summary>Puts it where its egg stands on that point of the page.</summary>
    /// <param name="beside">small, beside a panel</param>
    public void StandAt(Vector2 ground, bool beside)
    {
        float width = beside ? SmallWide : Wide, high = beside ? SmallHigh : High,
            zoom = beside ? 0.82f : 1, left = ground.X - width / 2, middle = width / 2, before = Left;
        Box = Box.At(left, 0, width, ScreenView.LeastHeight);
        nest.Box = Box.At(middle - NestMiddle.X * zoom, ground.Y - NestMiddle.Y * zoom, NestSize.X * zoom, NestSize.Y * zoom);
        place.Box = Box.Around(middle, ground.Y - high * 0.45f, high * 0.8f, high);
        warmth.Zoom = crack.Zoom = laid.Zoom = high / 110;
        warmth.Box = crack.Box = laid.Box = Box.Centre();
        egg.Box = Box.Centre(high, high);
        speech.Box = Box.Pinned(0.5f, 0, 34, 304, 0, 44);
        light.Box = Box.AroundPin(0.5f, 0.5f, 0, 0, 2.3f * high, 2.3f * high);
        card.IsSmall = beside;
        card.Box = Box.At(0, beside ? 600 : 586, width, beside ? 96 : 116);
        speech.Opacity = beside ? 0 : 1;
        if (!Live || Width == 0) return;
        Position = new(before - left, 0);
        this.MoveTo(default, SlideSeconds).Ease(Ease.OutCubic);
    }

    public void Refresh()
    {
        var row = Hatchery.EggIn(incubator);
        bool ready = IsReady;
        card.Show(row, incubator.RemainStage);
        speech.Active = row is not null;
        speech.Text = T(ready ? "부화가능" : "UI/Incubation_Hatching");
        bool same = shownEgg == incubator.EggsID && egg.Ready == ready;
        egg.Show(row, ready);
        light.Active = ready;
        if (same) return;
        if (Live && shownEgg != incubator.EggsID && row is not null) Welcome();
        shownEgg = incubator.EggsID;
        warmth.Effect = ready ? "EggReady" : row is null ? "" : $"EggWarm{(row.Attr == EAttr.None ? EAttr.Light : row.Attr)}";
        if (row is null) warmth.Rewind();
        else if (warmth.Live) warmth.Play();
    }

    /// <summary>An egg has just been laid here.</summary>
    private void Welcome()
    {
        laid.Play();
        egg.Scale = new(0.6f);
        egg.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
    }

    public void OnClickIncubation()
    {
        if (IsReady) UIIncubationResult.Hatch(incubator);
        else if (incubator.IsEmpty) Fill?.Invoke();
        else if (IncubationStatus == EIncubationStatus.Incubating && Hatchery.MayHurry(incubator))
            UIManager.Open<UIIncubationIngPopup>(UIIncubationIngPopup.Template)?.Initialize(incubator);
    }
}
