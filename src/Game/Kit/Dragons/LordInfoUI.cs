/*
 * Fills a lord's face, name and power itself, and passes the lord on to CharacterStatus and
 * CharacterSkills for the rest, all in one SetInfo call.
 */
namespace Emberwild.Game;

/// <summary>Who a lord is and what he can do: face, name, power, values and skills. 640 x 300.</summary>
public sealed class LordInfoUI : Widget
{
    private readonly Medal face = new("", "SkillSlotGold", 116) { Box = Box.Around(58, 58, 116, 116) };
    private readonly Label title = new Label("screenTitle").At(136, 24, 0, 380), power = new Label("numberBig") { Zoom = 0.9f }.At(170, 66);
    private readonly CharacterStatus status = new() { Box = Box.At(0, 126, 640, 56) };
    private readonly CharacterSkills skills = new() { Box = Box.At(4, 192, 392, 140) };

    public LordInfoUI() : base(nameof(LordInfoUI)) => Children.Add([face, title, new Picture("IconPower").At(148, 65, 32), power, status, skills]);

    public void SetInfo(DragonLord lord)
    {
        face.Figure = lord.IconCharacter;
        title.Words = Words.From(() => lord.Name);
        // The same half second as CountSeconds in CharacterStatus, so power and values run equally
        // long.
        power.CountTo(lord.Power, 0.5f);
        status.SetStatus(lord, separators: true);
        skills.SetSkillInfo(lord);
    }
}
