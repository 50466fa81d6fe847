using System.Collections.Immutable;

namespace Emberwild.Game;

/// <summary>One step of the basic tutorial. All that is special about it stands in its row: no rule knows a step by its place.</summary>
public sealed class TutorialStepRecord(CsvRow row)
{
    /// <summary>By which saves and texts know it, wherever it stands.</summary>
    public readonly string Key = row.Text("key");

    /// <summary>By which saves from before the keys know it; 0 for younger steps.</summary>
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

    /// <summary>The dragon, egg, piece or relic that it is about; 0 when any will do.</summary>
    public readonly int About = row.Optional("about", row.IntOr0);

    /// <summary>Up to this level the guide pays for the training of whoever it is about.</summary>
    public readonly int TrainTo = row.Optional("train_to", row.IntOr0);

    /// <summary>Where a return is to lead.</summary>
    public readonly EAttr? Land = row.Has("land") && row.Text("land").Length > 0 ? row.Attr("land") : null;

    /// <summary>What there is from this step on.</summary>
    public readonly EGuideStart Begins = row.Optional("begins", row.Enum<EGuideStart>);

    public bool IsMission => QuestType != QuestBehaviour.dialogue;

    public string GetDesc() => LocalizeText.GetText(DescKey);
}
