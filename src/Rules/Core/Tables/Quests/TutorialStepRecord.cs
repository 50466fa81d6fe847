using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>One step of the basic tutorial.</summary>
public sealed class TutorialStepRecord(CsvRow row)
{
    public readonly int Step = row.Int("step");

    /// <summary>What the step waits for; a step of the kind dialogue is spoken.</summary>
    public readonly QuestBehaviour QuestType = row.Enum<QuestBehaviour>("quest_type");
    public readonly int QuestValue = row.Int("quest_value");

    /// <summary>Code of the character that speaks; before a mission that is whoever asks for it.</summary>
    public readonly string Title = row.Text("title");

    public readonly string TitleKey = row.TextOrEmpty("loc_title");
    public readonly string DescKey = row.TextOrEmpty("loc_desc");
    public readonly ImmutableArray<ItemAmount> Rewards = row.Many("reward_{0:D2}", 1, 6, row.Reward);
    public readonly ETutorialSpecial Special = row.Enum<ETutorialSpecial>("special_key");
    public readonly EContents Shortcut = row.Enum<EContents>("shortcut");

    /// <summary>What is said before a mission; empty when nobody says anything.</summary>
    public readonly string LineKey = row.TextOrEmpty("loc_line");

    public bool IsMission => QuestType != QuestBehaviour.dialogue;

    public string GetDesc() => LocalizeText.GetText(DescKey);
}
