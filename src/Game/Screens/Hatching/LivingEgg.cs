namespace Emberwild.Game;

/// <summary>Somebody is in there: it rocks now and then, and a ready one leans over and knocks.</summary>
public sealed class LivingEgg : Picture
{
    private const float Seconds = 0.9f, Rest = 2.4f, ReadyRest = 0.9f, Swing = 6, KnockSwing = 5, Lean = -7, Hint = 0.17f;

    public LivingEgg()
    {
        Middle = new(0.5f, 0.94f);
        Components.Add(new Life());
    }

    public bool IsLarge { get; init; }

    public bool Ready { get; private set; }

    /// <summary>Without an egg only a hint of one shows.</summary>
    public void Show(EggItemInfo? egg, bool ready) =>
        (Sprite, Opacity, Ready) = egg is null ? ("IconEgg", Hint, false) : (IsLarge ? egg.LargeIcon : egg.Icon, 1, ready);

    /// <summary>It moves just now; a ready one has knocked.</summary>
    public event Action? Moved;

    private sealed class Life : Component, ILateUpdate
    {
        private double begun = double.NegativeInfinity, next;

        protected override void WhenEnabled() => next = World.Clock.Now + World.Looks.Range(0.2f, Rest);

        public void LateUpdate()
        {
            var egg = (LivingEgg)Node;
            double now = World.Clock.Now;
            if (now >= next)
            {
                begun = now;
                next = now + Seconds + (egg.Ready ? ReadyRest : Rest) * World.Looks.Range(0.7f, 1.5f);
                egg.Moved?.Invoke();
            }
            float way = (float)(now - begun) / Seconds, swing = way < 1 && egg.Opacity == 1 ? MathF.Sin(way * MathF.Tau * 3) * (1 - way) : 0;
            egg.Rotation = egg.Ready ? Lean + KnockSwing * swing : Swing * swing;
        }
    }
}
