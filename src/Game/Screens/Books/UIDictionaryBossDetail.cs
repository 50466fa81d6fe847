/*
 * Lays out the page of one boss with up to five skills, a paper with the description, and the
 * figure on the stage. UIDictionaryDetail picks the record and calls SetInfo whenever the page
 * turns.
 */
namespace Emberwild.Game;

/// <summary>A boss, on the way towards the reader.</summary>
public sealed class UIDictionaryBossDetail : UIDictionaryDetail
{
    public static readonly Template Template = new(nameof(UIDictionaryBossDetail), static () => new UIDictionaryBossDetail().Build());

    private readonly Label bossDesc = new("paperBody") { Align = 0.5f, Wraps = true, Box = Box.Fill(18, 6, 18, 6) };
    private readonly BookSkill[] skills = [.. Enumerable.Range(0, 5).Select(static i => new BookSkill($"Skill{i}"))];

    private ScreenGround Build() => Build([],
    [
        Heading("UI/DictionaryDetail_Skills", 166), .. skills, Heading("UI/DictionaryDetail_About", 506),
        new Panel("Paper") { Box = Box.At(16, 526, 648, 78), Children = { bossDesc } },
    ]);

    protected override void SetInfo(Character shown)
    {
        var boss = (Monster)shown;
        base.SetInfo(boss);
        bossDesc.Words = Words.From(() => boss.Desc);
        // Five filled skills get 300 / 5 - 7 = 53 each, while two stop at the cap of 138. The
        // bucket needs at least five entries, empty ones included, since each row reads its own
        // index.
        ShowSkills(skills, boss.SkBucket.Skills, top: 188, room: 300);
        Stage.Show(boss);
    }
}
