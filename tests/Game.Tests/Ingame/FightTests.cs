using System.Numerics;

namespace Emberwild.Game.Tests;

public class FightTests
{
    private static readonly string[] Team = ["forgan", "meriselle", "ardello", "chorong", "solmara"];

    /// <summary>A whole team against monsters and a boss. Tells how everybody fared, second by second.</summary>
    private static string Fight(ulong seed, IBattleView? view)
    {
        using var arena = new Arena(seed, view);
        var errors = new List<string>();
        arena.World.Log.Written += (level, text) => { if (level != LogLevel.Info) errors.Add(text); };
        for (int i = 0; i < Team.Length; i++) arena.AddDragon(Team[i], new(-3 - i * 2, i * 3 - 6), level: 60, age: (EEvolution)(i % 3));
        arena.AddLord(30);
        foreach (string code in new[] { "potsnail", "globegoblin", "wickling", "clockhen" }) arena.AddMonster(code, new(8, arena.Monsters.Count * 4 - 6), stage: 90);
        arena.Monsters[2].Having(900, 0, 50_000);
        arena.AddMonster("soak", new(18, 0), stage: 90);
        // Tables that another test has read already take fewer frames to load.
        while (arena.World.Clock.Frame < 60) arena.World.Frame();
        foreach (var one in arena.Monsters) one.SetFiring(true);
        ((MonsterBehaviour)arena.Monsters[^1]).RefPatternPlayer!.StartPattern();
        arena.RefTargetManager.SetRandomSeed(0);
        foreach (var one in arena.Dragons) one.ChangeState(ECharacterState.Attack);
        var course = new List<string>();
        for (int second = 0; second < 25; second++)
        {
            arena.Run(1);
            course.Add(string.Join(' ', arena.Dragons.Concat(arena.Monsters).Select(static one => one.RefDamageable.CurrentHp)));
        }
        Assert.Empty(errors);
        return string.Join('\n', course);
    }

    [Fact]
    public void A_fight_goes_the_same_way_whether_anybody_watches_or_not()
    {
        var shown = new ShownBattle();
        string unseen = Fight(7, null);
        Assert.Equal(unseen, Fight(7, shown));
        Assert.NotEqual(unseen, Fight(8, null));
        Assert.True(shown.Effects > 100, $"{shown.Effects} effects");
    }
}
