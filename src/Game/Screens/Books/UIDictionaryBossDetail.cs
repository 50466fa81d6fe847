namespace Emberwild.Game;

/// <summary>A boss, on the way towards the reader.</summary>
public sealed class UIDictionaryBossDetail : UIDictionaryDetail
{
    public static readonly Template Template = new(nameof(UIDictionaryBossDetail), static () => new UIDictionaryBossDetail().Build());

    private const float Top = 188, Room = 300, Gap = 7, Highest = 138;

    private readonly Label bossDesc = new("paperBody") { Align = 0.5f, Wraps = true, Box = Box.Fill(18, 6, 18, 6) };
    private readonly BookSkill[] skills = [.. Enumerable.Range(0, 5).Select(static i => new BookSkill($"Skill{i}"))];

    private ScreenGround Build() => Build([],
    [
        Heading("UI/DictionaryDetail_Skills", 166), .. skills, Heading("UI/DictionaryDetail_About", 506), new Panel("Paper") { Box = Box.At(16, 526, 648, 78), Children = { bossDesc } },
    ]);

    protected override void SetInfo(Character shown)
    {
        var boss = (Monster)shown;
        base.SetInfo(boss);
        Land.Shows = $"AttrStage{boss.Attr}";
        bossDesc.Words = Words.From(() => boss.Desc);
        ShowSkills(boss.SkBucket.Skills);
        Stage.Show(boss);
    }

    /// <summary>They share the room.</summary>
    private void ShowSkills(IReadOnlyList<CharacterSkill> known)
    {
        float high = Math.Min(Highest, Room / Math.Max(1, known.Count(static skill => !skill.Empty)) - Gap);
        for (int i = 0; i < skills.Length; i++)
        {
            skills[i].SetSkillInfo(known[i]);
            skills[i].Box = Box.At(16, Top + i * (high + Gap), 648, high);
        }
    }
}
