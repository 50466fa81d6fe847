using System.Numerics;

namespace Emberwild.Game;

/// <summary>Stands in until coins and goods fly to their counters: the player has them at once.</summary>
public sealed class RollingCurrencyController : MonoSingleton<RollingCurrencyController>
{
    /// <param name="height">of whoever drops it</param>
    public void RollCurrency(Vector2 place, float height, int gold)
    {
        if (gold > 0) UserData.Instance.AddGoldFrequently(gold);
    }

    public void CustomRoll(Vector2 place, float height, string picture, int itemId, int count)
    {
        ItemsData.Instance.AddItem(itemId, count);
        ItemsData.Instance.SaveData();
    }

    public void TutoRoll(Vector2 place, float height, string picture, int itemId, int count)
    {
        CustomRoll(place, height, picture, itemId, count);
        QuestTracker.Instance.AddQuestCount(QuestBehaviour.get_dropitem, count);
    }
}
