using System.Numerics;

namespace Emberwild.Game;

/// <summary>Shows on the dragon's body where one of its parts is.</summary>
public sealed class PartMark : Picture
{
    /// <summary>Horns, claws, scales, wings and tail: the bone that carries each, and how far from it the mark lies in shares of the dragon's height.</summary>
    private static readonly (string Bone, float X, float Y)[] Places =
        [("hornNear", 0.06f, -0.08f), ("legNear", 0, 0.1f), ("chest", 0, 0), ("wingNear", -0.2f, -0.12f), ("tailtip", 0, 0)];

    private readonly int slot;
    private readonly Glow light = new Glow("#FFE39A", 0.5f).Around(24, 24, 40, 40);
    private readonly Picture icon = new Picture().At(24, 23, 32);
    private readonly EffectView effect = new("PartUp") { Waits = true, Silent = true, Zoom = 0.7f, Box = Box.At(24, 24) };

    public PartMark(int slot) : base("HudMedal")
    {
        this.slot = slot;
        Children.Add([light, icon, effect]);
    }

    public bool IsChosen
    {
        set
        {
            Sprite = value ? "HudMedalGold" : "HudMedal";
            light.Opacity = value ? 1 : 0.5f;
        }
    }

    public void SetInfo(Dragon dragon) => icon.Sprite = UISpriteName.GetPartsIcon(slot + 1, dragon.Evol);

    public void PutOn(SpineForUI dragon)
    {
        var (bone, x, y) = Places[slot];
        var place = dragon.PlaceOf(bone) + new Vector2(x, y) * dragon.High;
        Box = Box.Around(place.X, Math.Min(-16, place.Y), 48, 48);
    }

    public void PlayLevelUpEffect()
    {
        if (!effect.Playing) effect.Play();
    }
}
