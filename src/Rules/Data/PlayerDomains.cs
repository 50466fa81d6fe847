namespace Emberwild.Game;

/// <summary>The domains of the player's data in the order in which they must be set up: each uses those before it.</summary>
public static class PlayerDomains
{
    public static IReadOnlyList<Func<IGameData>> All { get; } =
    [
        static () => SettingData.Instance,
        static () => SkillsData.Instance,
        static () => MonstersData.Instance,
        static () => MiscellaneousData.Instance,
        static () => UserConditionData.Instance,
        static () => TutorialsData.Instance,
        static () => PortraitsData.Instance,
        static () => DropEventsData.Instance,
        static () => StagesData.Instance,
        static () => QuestsData.Instance,
        static () => UserData.Instance,
        static () => EquipmentsData.Instance,
        static () => DragonsData.Instance,
        static () => DragonLordsData.Instance,
        static () => RelicsData.Instance,
        static () => ItemsData.Instance,
        static () => DeckData.Instance,
        static () => SynergyData.Instance,
        static () => RepresentData.Instance,
        static () => PostData.Instance,
        static () => RiftDungeonData.Instance,
        static () => ExpeditionData.Instance,
        static () => RewardSystemsData.Instance,
        static () => PassRewardsData.Instance,
        static () => TotalEventsData.Instance,
        static () => AdventDungeonData.Instance,
        static () => RaidData.Instance,
    ];
}
