using static Emberwild.Game.Texts;

namespace Emberwild.Game;

/// <summary>
/// Stands in until eggs hatch, bells summon and somebody shows new players around: friends join on the way, with
/// something in their bags, and the lord learns what he would have been taught.
/// </summary>
public static class FirstPresents
{
    private const int Gold = 700001, Sunstones = 700005, ThirdSkillMana = 3;

    /// <summary>What waits behind a stage. The number of those that were given is kept as the step of the tour.</summary>
    private static readonly (int Stage, int Lord, ItemAmount[] Goods)[] Bags =
    [
        (2, 5, [new(Gold, 1000), new(Sunstones, 10)]),
        (5, 10, [new(101002, 1), new(Gold, 1500)]),
        (10, 20, [new(102007, 1), new(Gold, 3000)]),
        (15, 25, [new(Gold, 5000), new(Sunstones, 10)]),
        (20, 30, [new(101003, 1), new(Gold, 10_000)]),
        (30, 40, [new(101010, 1), new(Gold, 12_000), new(Sunstones, 10)]),
        (40, 50, [new(101007, 1), new(Gold, 15_000)]),
        (50, 60, [new(101011, 1), new(Gold, 20_000), new(Sunstones, 10)]),
        (60, 70, [new(101006, 1), new(Gold, 25_000)]),
        (80, 90, [new(101004, 1), new(Gold, 40_000), new(Sunstones, 20)]),
    ];

    /// <summary>Gives the next one when the player has come far enough.</summary>
    public static bool Give()
    {
        var (user, tour) = (UserData.Instance, UserData.Instance.TutorialProgress);
        if (tour.CurrTutoKey != ETutorialType.None || tour.CurrTutoStep >= Bags.Length) return false;
        var (stage, lord, goods) = Bags[tour.CurrTutoStep];
        if (user.BestHighestStage < stage) return false;
        tour.NextStep();
        ItemsData.Instance.AcquireReward(goods, EItemLogReason.I_TUTORIAL_REWARD);
        if (DragonLordsData.Instance.CurrentDragonLord is { } leader) Teach(leader, lord);
        user.SaveData();
        Tell(goods);
        return true;
    }

    /// <summary>The skill that opens at level 40 asks for more mana than a beginner's bowl holds.</summary>
    private static void Teach(DragonLord leader, int level)
    {
        if (leader.Lv < level) DragonLordsData.Instance.LevelSync(level);
        if (level >= 40 && leader.Mana.PlusMana < ThirdSkillMana) DragonLordsData.Instance.PlusManaSync(ThirdSkillMana);
    }

    private static void Tell(ItemAmount[] goods)
    {
        if (UIManager.InstanceOrNone is not { } ui) return;
        if (DragonsData.Instance.FindDragonDataById(goods[0].Id) is not { } friend) ui.OpenUIAcquision(goods, null);
        else if (ui.ShowPopupMessageWithItem("", null, null) is { } popup)
        {
            string bag = LocalizeText.Format("UI/NewFriend_Bag", goods[1].Count.ToString("#,##0", Numbers.Culture));
            popup.SetPopup(LocalizeText.Translate("UI/NewFriend_Title"), $"{LocalizeText.GetText($"Dragon/LINE_{friend.Id}")}\n{bag}", null, null);
            SpineForUI.Call(ui.World, friend.IconCharacter);
            popup.AddCharacterItem(new(friend.IconCharacter, friend.Name, $"{friend.Rank}", $"{friend.Attr}", $"{friend.Role}", 1, T("UI/Common_Lv", friend.Lv)));
        }
    }
}
