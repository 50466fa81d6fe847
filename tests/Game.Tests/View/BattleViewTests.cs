/*
 * Plays a battle through BattleArena with one fixed team. One test takes pictures in both
 * languages, then of the boss, and waits for the next stage. The other plays the same seed and
 * stage twice, once shown and once not, and compares how the two stand at the end.
 */
using System.Numerics;
using Emberwild.Engine;
using Emberwild.Rig;

namespace Emberwild.Game.Tests;

public class BattleViewTests
{
    private static readonly string Pictures = Path.Combine(Content.Assets, "../artifacts/pictures");

    private static readonly (int Dragon, int Level)[] Team = [(104001, 300), (104004, 300), (103009, 300), (102002, 300), (101002, 300)];

    /// <summary>An error in the log ends the play, so a missing name, picture or text fails this.</summary>
    [Fact]
    public void Waves_a_boss_and_the_next_stage_are_shown_in_both_languages()
    {
        using var arena = BattleArena.Shown(seed: 3, stage: 120, Team);
        foreach (string language in (string[])[Localization.Korean, Localization.English])
        {
            LocalizeText.SetLanguage(language);
            arena.Seconds(5);
            arena.Player.Picture(Path.Combine(Pictures, $"battle-{language}.png"));
        }
        arena.Until(() => arena.Game.RefWaveManager.State == EWaveState.Boss, "the boss", 120);
        arena.Seconds(2);
        arena.Player.Picture(Path.Combine(Pictures, "battle-boss.png"), 1680, 720);
        // The arena began at stage 120, so reaching 121 means that the boss stage was passed.
        arena.Until(() => arena.Stages.CurrStage == 121, "the next stage", 60);
    }

    [Fact]
    public void A_fight_goes_the_same_way_whether_somebody_watches_or_not()
    {
        // Disposes the arena itself. Arguments are evaluated from left to right, so the first
        // arena is gone before the second is made. Stage, wave and each fighter's place and health
        // go into the text.
        static string Play(BattleArena arena)
        {
            using (arena)
            {
                arena.Seconds(40);
                var fighters = arena.Game.CharacterBhList.Concat(arena.Game.RefMonsterProducer.MonsterBhList);
                return $"{arena.Stages.CurrStage} {arena.Game.RefWaveManager.CurrWave} " + string.Join(' ', fighters.Select(one => $"{one.CharData!.Code} {one.Position} {one.RefDamageable.CurrentHp}"));
            }
        }
        Assert.Equal(Play(new BattleArena(5, 60, Team)), Play(BattleArena.Shown(5, 60, Team)));
    }
}
