namespace Emberwild.Game;

/// <summary>The skills of a lord, and the way to everything about them. 648 x 190.</summary>
public sealed class LordSkillsBtnUI : Door
{
    private readonly DragonicUnit[] units = [.. Enumerable.Range(0, 4)
        .Select(static i => new DragonicUnit($"Dragonic{i}") { Box = Box.At(9 + i * 160, 48, 150, 130) })];

    public LordSkillsBtnUI() : base(T("UI/LordManagement_Skills"), "LordSkills")
    {
        foreach (var unit in units) unit.Do = Press;
        Children.Add([.. units]);
    }

    public void SetSkillInfo(DragonLord lord)
    {
        for (int i = 0; i < units.Length; i++) units[i].SetSkillInfo(lord.DragonLordSkillArray[i]);
    }
}
