namespace Emberwild.Game;

/// <summary>A dragon or a lord in the light of its attribute. It stands where the layout puts this. Whom the player hasn't got is a still shadow.</summary>
public sealed class CharacterStage : Widget
{
    private const float LordHigh = 350, MonsterHigh = 360, BossHigh = 420;

    /// <summary>Hatches are small, and grow with each age.</summary>
    private static readonly float[] Heights = [250, 320, 390];

    private static readonly Colour[] Shine = ["#E0B060", "#62B4FF", "#FFB060", "#6BE3B6", "#FFE27A", "#B48BFF"];

    private readonly Glow light, shadow;
    private readonly Rays rays;
    private readonly float size;

    public CharacterStage(float size = 1)
    {
        this.size = size;
        Spine = new() { Room = new(264 * size, 432 * size) };
        light = new Glow("").Around(0, -190 * size, 300 * size, 280 * size);
        rays = new Rays("#FFE3B0", 0.2f).Around(0, -190 * size, 320 * size);
        shadow = new Glow("#07152A", 0.8f).Around(0, -6, 190 * size, 30 * size);
        Children.Add([light, rays, shadow, Spine]);
    }

    public SpineForUI Spine { get; }

    public void Show(PlayableCharacter character)
    {
        bool isMet = character is Dragon ? DragonsData.Instance.ExistDragon(character.Id) : DragonLordsData.Instance.ExistLord(character.Id);
        ShineOn(character, inLand: character is not Dragon);
        shadow.Opacity = character is Dragon ? 1 : 0.35f; // Lords hover.
        Spine.IsStill = !isMet;
        if (isMet) Spine.SetNormal();
        else Spine.SetSilhouette();
        Spine.High = size * (character is Dragon ? Heights[(int)character.Evol] : LordHigh);
        if (character is not Dragon) Spine.ChangeCommonSpineAsset(character.Code, "idle");
        else if (isMet) Spine.ChangeDragonSpineAsset(character.Code, character.Evol, "idle");
        else Spine.ChangeDragonSpineAssetAni(character.Code, character.Evol, "idle");
    }

    /// <summary>The lands are brighter than the sky at night.</summary>
    private void ShineOn(Character character, bool inLand)
    {
        light.Colour = Shine[(int)character.Attr];
        (rays.Colour, rays.Opacity) = inLand ? ("#FFF3CE", 0.36f) : ("#FFE3B0", 0.2f);
    }

    /// <summary>Bosses fly towards the reader.</summary>
    public void Show(Monster monster)
    {
        bool isBoss = monster.TableInfo.isBoss;
        ShineOn(monster, inLand: true);
        Spine.High = size * (isBoss ? BossHigh : MonsterHigh);
        Spine.FlipX(isBoss);
        Spine.ChangeMonsterSpineAsset(monster.TableInfo, isBoss ? "fly" : "idle");
    }
}
