using static Emberwild.Game.Tests.NewPlayer;

namespace Emberwild.Game.Tests;

public class CharacterTests
{
    [Fact]
    public void A_new_player_sets_out_with_two_dragons_a_lord_and_500_gold()
    {
        using var player = new NewPlayer();
        Assert.Equal([103009, 102002], Decks.CurrDeck.GetDragonIds());
        Assert.All(Dragons.DragonObjectDic.Values, static dragon => Assert.Equal((1, 1, 0, EEvolution.Hatch), (dragon.Lv, dragon.Elite, dragon.Stack, dragon.Evol)));
        Assert.All(Dragons.DragonObjectDic.Values, static dragon => Assert.True(dragon.Power > 0));
        Assert.Equal(109001, Lords.CurrentDragonLord!.Id);
        Assert.Equal((500, 100, 0), (Me.Gold, Me.SummonPoint, Me.Diamond));
    }
}
