namespace Emberwild.Game;

/// <summary>Who a lord is and what he can do: face, name, power, what he wears, his values and skills. 648 x 384.</summary>
public sealed class LordInfoUI : Widget
{
    private readonly Medal face = new("", "SkillSlotGold", 124) { Box = Box.Around(58, 54, 124, 124) };
    private readonly Label title = new Label("screenTitle").At(136, 22, 0, 260), power = new Label("numberBig") { Zoom = 0.9f }.At(172, 62);
    private readonly UIEquipmentItem equipment = new("Equipment") { Box = Box.Pinned(1, 0, -4, 0, 86, 86) };
    private readonly CharacterStatus status = new() { Box = Box.At(4, 122, 640, 56) };
    private readonly LordSkillsBtnUI skills = new() { Box = Box.At(0, 194, 648, 190) };

    public LordInfoUI() : base(nameof(LordInfoUI)) => Children.Add(
    [
        face, title, new Picture("IconPower").At(150, 61, 32), power, status, skills,
        new Label("labelSmall", T("UI/DragonManagement_Equipment")) { Colour = "muted" }.At(544, 42, 1, 150), equipment,
    ]);

    /// <summary>The player wants to see what there is to wear.</summary>
    public Action ClickEquipment { set => equipment.Do = value; }
    public Action ClickSkills { set => skills.Do = value; }

    public void SetInfo(DragonLord lord)
    {
        face.Figure = lord.IconCharacter;
        title.Words = Words.From(() => lord.Name);
        power.CountTo(lord.Power, 0.5f);
        equipment.SetItemInfo(lord.Equipment);
        status.SetStatus(lord, separators: true);
        skills.SetSkillInfo(lord);
    }
}
