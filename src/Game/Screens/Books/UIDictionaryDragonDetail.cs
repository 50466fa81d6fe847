/*
 * Shows one dragon at a chosen age, with its skills, values and figure. SetInfo keeps the record
 * from the list and draws a copy of it at the selected age. Both an age button and the hatching
 * check end in SetInfo again, so the whole page is redrawn in one place.
 */
namespace Emberwild.Game;

/// <summary>A dragon at any age. The chosen age stays while the page is turned.</summary>
public sealed class UIDictionaryDragonDetail : UIDictionaryDetail
{
    public static readonly Template Template = new(nameof(UIDictionaryDragonDetail), static () => new UIDictionaryDragonDetail().Build());

    private readonly Label dragonDesc = new("paperBody") { Align = 0.5f, Wraps = true, Box = Box.Fill(20, 6, 20, 6) };
    private readonly BookSkill[] skills = [.. Enumerable.Range(0, 4)
        .Select(static i => new BookSkill($"Skill{i}") { Box = Box.At(16, 260 + i * 87, 648, 80) })];
    /// <summary>
    /// The age's enum value sets the column: value 1 stands at 124 + 180 = 304, and 8 stay free
    /// between buttons.
    /// </summary>
    private readonly BookAge[] ages = [.. Enum.GetValues<EEvolution>()
        .Select(static age => new BookAge(age) { Box = Box.At(124 + (int)age * 180, 142, 172, 76) })];
    private Dragon dragon = null!;
    private EEvolution selectedEvolution = EEvolution.Adult;
    private bool isMet;

    /// <summary>
    /// Redraws when the dragon's met state differs from the one last drawn. The check reads the
    /// dragon, so SetInfo has to come before the first round.
    /// </summary>
    public override void OnPreStart() => Repeat(0.5f, () => { if (isMet != DragonsData.Instance.ExistDragon(dragon.Id)) SetInfo(dragon); });

    private ScreenGround Build()
    {
        foreach (var age in ages) age.Do = () => SetEvol(age.Age);
        return Build(
            [new Panel("Paper") { Box = Box.At(40, 610, 500, 84), Children = { dragonDesc } }],
            [Heading("UI/DictionaryDetail_Age", 180), .. ages, Heading("UI/DictionaryDetail_Skills", 240), .. skills]);
    }

    private void SetEvol(EEvolution age)
    {
        // Choosing the same age again would rebuild the page for nothing.
        if (selectedEvolution == age) return;
        selectedEvolution = age;
        SetInfo(dragon);
    }

    protected override void SetInfo(Character shown)
    {
        dragon = (Dragon)shown;
        isMet = DragonsData.Instance.ExistDragon(dragon.Id);
        // The age goes on a new Dragon, because the record belongs to the list below, which shows
        // it full-grown. Stats are then updated for that age.
        var now = new Dragon(dragon) { Evol = selectedEvolution };
        now.UpdateStats();
        base.SetInfo(now);
        dragonDesc.Words = Words.From(() => dragon.Desc);
        // The bucket needs at least four entries; an empty one hides its row.
        for (int i = 0; i < skills.Length; i++) skills[i].SetSkillInfo(now.SkBucket.Skills[i]);
        foreach (var age in ages) age.Show(dragon, age.Age == selectedEvolution);
        Stage.Show(now);
    }
}
