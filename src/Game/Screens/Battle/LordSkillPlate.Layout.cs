/*
 * Builds the plate at the bottom of the battle screen: the sword, four skill buttons, the mana bar
 * and the switch for automatic casting. Build connects each button to its handler and returns a
 * panel that carries this object as a component. The fields stay in reach of the rest of the
 * class, which can update them afterwards.
 */
namespace Emberwild.Game;

public sealed partial class LordSkillPlate
{
    private const int Slots = 4;

    /// <summary>With and without the switch at its right end.</summary>
    private const float Wide = 496, Narrow = 410;

    /// <summary>
    /// Measured inside the sword, whose child it becomes: (33, 33) is the middle of its 66 by 66.
    /// </summary>
    private readonly Ring attackRing = new() { Box = Box.Around(33, 33, 64, 64) };
    private readonly RoundIcon sword = new("IconStatAtk", "BtnRoundGold", "Sword") { Sound = "", Box = Box.Around(46, 40, 66, 66) };
    private readonly CallingLight swordLight = new(46, 40);
    private readonly Picture reload = new Picture("IconRefresh") { Active = false }.At(33, 32, 30);
    private readonly Counter attacks = new("hudSmall") { Box = Box.Around(46, 84, 80, 20) }, mana = new("hudSmall") { Box = Box.Around(248, 84, 100, 20) };
    private readonly Picture manaFill = new("BarFillBlue") { Box = Box.Fill(3, 3, 3, 3) };
    /// <summary>
    /// Centres lie at 130, 206, 282 and 358. The last button ends at 393, within the narrow plate
    /// too.
    /// </summary>
    private readonly LordSkillBtn[] skills =
        [.. Enumerable.Range(0, Slots).Select(static slot => new LordSkillBtn(slot, 130 + slot * 76, 40))];
    /// <summary>
    /// Reaches from 417 to 479, wholly beyond the narrow width of 410.
    /// </summary>
    private readonly RoundIcon btnAutoCast = new("IconAuto", "BtnRound", "AutoCast") { Box = Box.Around(448, 40, 62, 62) };
    private readonly Picture lockerAuto = new Picture("IconLock").At(31, 28, 32);
    private readonly Label autoText = new Label("hudSmall", T("UI/Game_Auto")).At(448, 84, 0.5f, 76);
    private readonly ToastDragonicInfo toastInfo = new() { Box = Box.At(0, -90, 496, 78) };

    public Panel Build()
    {
        for (int i = 0; i < Slots; i++)
        {
            // The handlers need a copy of their own. They would otherwise share i, which is 4 once
            // the loop ends, and no slot has that number.
            int slot = i;
            skills[slot].Do = () => Cast(slot);
            skills[slot].Refuse = () => TellWhatOpens(slot);
            skills[slot].Explain(() => Explain(slot));
        }
        sword.Do = CallLoadAttack;
        sword.Explain(static () => new Explanation(T("UI/Game_Strike"), T("UI/Game_StrikeHint")) { Widest = 330 });
        sword.Children.Add([attackRing, reload]);
        btnAutoCast.Do = SwitchAutoAttack;
        btnAutoCast.Children.Add(lockerAuto);
        // Later children lie over earlier ones, so the lights come before the buttons they shine
        // out from.
        return new Panel("PanelGlass")
        {
            Touchable = true, Components = { this }, Box = Box.Pinned(0.5f, 1, 0, -12, Wide, 102),
            Children =
            {
                swordLight, skills.Select(static skill => skill.Light), sword, attacks, skills,
                new Panel("BarTrack") { Box = Box.At(96, 76, 304, 17), Children = { manaFill } },
                new Picture("IconMana").At(99, 83, 30), mana,
                btnAutoCast, autoText, toastInfo,
            },
        };
    }
}
