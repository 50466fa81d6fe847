using System.Numerics;

namespace Emberwild.Game;

/// <summary>
/// One side of a dialogue's stage. Whoever speaks there comes forward and moves with the words; whoever listens stands
/// a little smaller and darker, and answers each line with a hop, a nod or a tilted head.
/// </summary>
public sealed class Actor : Widget
{
    private const float PersonHigh = 480, DragonUp = 66;
    private const float Outside = 520, Back = 36, Small = 0.88f, Dim = 0.62f;
    private const float Coming = 0.42f, Turning = 0.22f, Answering = 0.5f;

    /// <summary>At each age.</summary>
    private static readonly float[] DragonHigh = [350, 370, 390];

    private readonly SpineForUI figure = new();
    private readonly Glow light = new Glow("#FFE3B0", 0.55f).Around(0, -300, 300, 300);
    private readonly float outwards;
    private float lit = 1;
    private bool speaks;

    public Actor(bool atRight)
    {
        outwards = atRight ? 1 : -1;
        (Middle, Active, light.Opacity) = (new(0.5f, 1), false, 0);
        figure.FlipX(atRight);
        Children.Add([light, figure]);
    }

    /// <summary>The code of whoever stands here; empty while nobody does.</summary>
    public string Who { get; private set; } = "";

    /// <summary>Comes in from the side, in the place of whoever stood here.</summary>
    public void Enter(string who)
    {
        if (who == Who) return;
        (Who, Active, speaks) = (who, true, false);
        if (World!.Get<FigureStore>().Exists(who))
        {
            (figure.High, figure.Box) = (PersonHigh, default);
            figure.ChangeCommonSpineAsset(who, "idle");
        }
        else
        {
            // Dragons fly, and are as old as the player's own.
            var age = DragonsData.Instance.DragonObjectDic.Values.FirstOrDefault(dragon => dragon.Code == who)?.Evol ?? EEvolution.Hatch;
            (figure.High, figure.Box) = (DragonHigh[(int)age], Box.At(0, -DragonUp));
            figure.ChangeDragonSpineAssetAni(who, age, "idle");
        }
        this.StopMotions();
        (Position, Scale, Opacity) = (new(outwards * Outside, 0), new(Small), 0);
        Stand(Coming);
    }

    public void Speak(string animation)
    {
        figure.ChangeCommonSpineAsset(figure.Shown, animation);
        if (!speaks) SpineForUI.Call(World!, figure.Shown);
        Turn(true);
    }

    public void Listen() => Turn(false);

    /// <summary>A few letters were said.</summary>
    public void Utter() => figure.Punch(0.018f, 0.2f);

    /// <summary>Has heard a line to its end.</summary>
    public void Answer(string line)
    {
        var (hop, tilt) = line.TrimEnd('"', '”') switch { [.., '!'] => (24, 0), [.., '?'] => (0, 7), _ => (5, 2) };
        figure.Animate(Answering, time =>
        {
            float now = MathF.Sin(time * MathF.PI);
            (figure.Position, figure.Rotation) = (new(0, -hop * now), -outwards * tilt * now);
        });
    }

    private void Turn(bool toSpeak)
    {
        if (!Active || speaks == toSpeak) return;
        speaks = toSpeak;
        this.StopMotions();
        Stand(Turning);
    }

    private void Stand(float seconds)
    {
        this.MoveTo(new Vector2(speaks ? 0 : outwards * Back, 0), seconds).Ease(Ease.OutCubic);
        this.ScaleTo(speaks ? 1 : Small, seconds).Ease(Ease.OutCubic);
        this.FadeTo(1, seconds);
        light.FadeTo(speaks ? 0.55f : 0, seconds);
        var (from, to) = (lit, speaks ? 1 : Dim);
        this.Animate(seconds, time => figure.SetLight(lit = from + (to - from) * time));
    }
}
