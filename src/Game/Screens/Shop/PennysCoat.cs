using System.Numerics;

namespace Emberwild.Game;

/// <summary>Penny stands where the shelf has a place left. Whenever she shakes her coat, a few more things fall out of it. 494 x 298.</summary>
public sealed class PennysCoat : Widget
{
    private const float Falling = 0.7f, Apart = 0.06f;

    private static readonly Vector2 Pocket = new(300, 150);
    private static readonly (string Icon, float X, float Y, float Size, float Angle)[] Things =
    [
        ("IconSmallDiamond01", 390, 74, 40, 20), ("IconSummonPointBig", 436, 164, 42, -14), ("IconPowerStoneFire", 380, 244, 42, 12),
        ("IconSmallDiamond01", 90, 84, 34, -20), ("IconPowerStoneWind", 60, 200, 38, -8), ("IconSmallDiamond01", 462, 264, 30, 30),
    ];

    private readonly SpineForUI penny = new("Penny") { Box = Box.At(240, 296) };
    private readonly Picture[] things = [.. Things.Select(static thing => new Picture(thing.Icon) { Rotation = thing.Angle }.At(thing.X, thing.Y, thing.Size))];

    public PennysCoat()
    {
        penny.SetScale(0.64f);
        penny.Arrived += penny.PoseAnimation;
        Children.Add(
        [
            new Glow("#FFC63C", 0.45f).Around(258, 164, 250, 170), new Rays("#FFE3A0", 0.3f).Around(258, 144, 260),
            new Glow("#07152A", 0.7f).Around(250, 294, 150, 20), penny, .. things,
        ]);
    }

    protected override void WhenLive()
    {
        base.WhenLive();
        penny.ChangeCommonSpineAsset("penny", "idle");
        Shake();
    }

    public void Shake()
    {
        penny.PoseAnimation();
        for (int i = 0; i < things.Length; i++)
        {
            var thing = things[i];
            thing.StopMotions();
            thing.Position = Pocket - new Vector2(Things[i].X, Things[i].Y);
            thing.MoveTo(default, Falling).Ease(Ease.OutBounce).Delay(i * Apart);
        }
    }
}
