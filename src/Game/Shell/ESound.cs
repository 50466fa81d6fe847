namespace Emberwild.Game;

/// <summary>The sounds of the interface. The names are those of the files.</summary>
public enum ESound
{
    None, button, levelup, partup, relicup, deckin, deckout, riftrefresh, riftbonus, logo,
    gacha, gachaopen, incubate, regression, warp, relicgacha, summonresult,
}
