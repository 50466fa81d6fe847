namespace Emberwild.Game;

/// <summary>For developers: changes the level or the age of somebody on the spot. Whoever is looked at: on a page, on the field, or else the lord.</summary>
public sealed class DragonDebug
{
    private readonly Label name = Plain.Text(), level = Plain.Text(), evolution = Plain.Text();
    private PlayableCharacter? character;
    private Action<PlayableCharacter>? changed;

    public Widget[] Labels => [name, level, evolution];

    /// <param name="refresh">the page on which it is shown</param>
    public void SetDragon(PlayableCharacter shown, Action<PlayableCharacter>? refresh = null)
    {
        (character, changed) = (shown, refresh);
        (name.Text, level.Text, evolution.Text) = (shown.Name, $"Lv. {shown.Lv}", $"{shown.Evol}");
    }

    /// <summary>Nobody falls below level 1.</summary>
    public void DebugDragonLevel(int step)
    {
        if (character is null || character.Lv + step <= 0) return;
        character.Lv += step;
        Refresh();
    }

    public void DebugDragonEvolution(EEvolution age)
    {
        if (character is not Dragon dragon) return;
        dragon.Evol = age;
        Refresh();
        evolution.Text = EnumUtils.ToLocalizedString(age);
    }

    private void Refresh()
    {
        character!.UpdateStats();
        if (character is Dragon dragon) BonusManager.Instance.ActivateLevelBuffs(dragon);
        character.SaveData();
        character.SyncBattleCharacter();
        level.Text = $"Lv. {character.Lv}";
        changed?.Invoke(character);
    }
}
