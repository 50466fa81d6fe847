namespace Emberwild.Game;

/// <summary>What the guide makes easier: an arrow to the next button, and prices that it pays.</summary>
public sealed partial class TutorialManager
{
    private const int Tori = 103009;

    /// <summary>The buttons on the way to each goal, from the battle to the last press. The arrow stands at the furthest that can be pressed.</summary>
    private static readonly Dictionary<ETutorialSpecial, string[]> Ways = new()
    {
        [ETutorialSpecial.pointing_lvup] = [Door(EContents.DragonManagement), nameof(Tori), "BuyLevel"],
        [ETutorialSpecial.pointing_powerup] = [Door(EContents.DragonManagement), nameof(Tori), "Parts", "BuyPart0"],
        [ETutorialSpecial.pointing_equip] = [Door(EContents.DragonManagement), nameof(Tori), "Equipment", "Wear"],
        [ETutorialSpecial.pointing_summon_relic] = [Door(EContents.None), Door(EContents.Relic), "RelicShop", "BuyRelics"],
        [ETutorialSpecial.pointing_lord_skill_2] = ["LordSkill1"],
        [ETutorialSpecial.pointing_regression] = [Door(EContents.None), Door(EContents.Regression), "Regression"],
        [ETutorialSpecial.pointing_deck] = [Door(EContents.DragonManagement), nameof(DeckEditor.BtnEdit), nameof(DeckEditor.BtnSave)],
        [ETutorialSpecial.evolution_free] = [Door(EContents.DragonManagement), nameof(Tori), "Evolution", "BuyEvolution"],
        [ETutorialSpecial.mix_free] = [Door(EContents.None), Door(EContents.DragonMix), "Mix104004"],
    };

    /// <summary>Where each of the guide's returns is to lead, by its step.</summary>
    private static readonly Dictionary<int, EAttr> Lands = new() { [88] = EAttr.Fire, [120] = EAttr.Earth, [158] = EAttr.Wind, [175] = EAttr.Water };

    private static string Door(EContents leadsTo) => $"Btn{leadsTo}";

    /// <summary>Who comes out of the eggs that the recipe of the first mix needs.</summary>
    private static readonly int[] MixMaterials = [103005, 102008, 101003, 101004, 101010];

    private readonly PointingArrow arrow = new();

    protected override void Init() => Node.Children.Add(new Canvas("Guide", DrawOrder.Tooltip) { Children = { arrow } });

    public bool CheckSpecialCondition(ETutorialSpecial special) => !goalReached && !IsDoneTutorial(ETutorialType.Basic) && step?.Special == special;

    private void PointOut()
    {
        var way = step is null || goalReached || IsPlayingDialogue ? null : step.QuestType == QuestBehaviour.lord_atk ? ["Sword"] : Ways.GetValueOrDefault(step.Special);
        // The return counts as soon as the hourglass turns, and the land is chosen after that.
        if (step is not null && Lands.TryGetValue(step.Step, out var land)) way = [.. way ?? [], $"Land{land}"];
        arrow.PointAt(way is null ? null : Furthest(way));
    }

    private Widget? Furthest(string[] way)
    {
        for (int i = way.Length - 1; i >= 0; i--)
            foreach (var found in World.Root.All<Widget>())
                if (Is(found, way[i]) && CanBePressed(found)) return found;
        return null;
    }

    /// <summary>Cards are known by who is on them.</summary>
    private static bool Is(Widget widget, string name) => name == nameof(Tori) ? widget is UIDragonManagementItem { CharacterData.Id: Tori } : widget.Name == name;

    private bool CanBePressed(Widget target)
    {
        for (Node? hit = World.Screen.Hit(target.CentreOnScreen); hit is not null; hit = hit.Parent) if (hit == target) return true;
        return false;
    }

    public int GetTutorialMixCost(int cost) => Unless(ETutorialSpecial.mix_free, cost);
    public int GetTutorialGradeUpCost(int cost) => Unless(ETutorialSpecial.evolution_free, cost);
    public int GetTutorialSkillTransferCost(int cost) => Unless(ETutorialSpecial.transfer_free, cost);
    public int GetTutorialSummonDragon10Cost(int cost) => Unless(ETutorialSpecial.summon10_free, cost);

    private int Unless(ETutorialSpecial free, int cost) => step?.Special == free ? 0 : cost;

    /// <summary>The dragon that the step under way needs, or 0.</summary>
    public int GetTutorialSummonDragonCode() => step is { Special: ETutorialSpecial.mix_materials } ? MixMaterials.ElementAtOrDefault(progress!.CurrProgress) : 0;
}
