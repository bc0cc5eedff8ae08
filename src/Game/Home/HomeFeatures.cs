namespace LiveOps;

/// <summary>The timed features of the home screen.</summary>
public static class HomeFeatures
{
    /// <summary>
    /// One order for everything that takes turns: the flights on arrival, the start popups, and the buttons that open at the same level.
    /// </summary>
    public static IReadOnlyList<HomeFeature> All { get; } =
    [
        new CollectionFeature(),
        new LevelChestFeature(),
        new StarChestFeature(),
        new DailyRewardsFeature(),
        new OnlineRewardsFeature(),
        new EndlessSaleFeature(),
        new BattlePassFeature(),
        new RaceFeature(),
        new WinStreakRaceFeature(),
        new MagicCauldronFeature(),
        new BlitzFeature(),
        new DeliveryChampFeature(),
        new WinStreakFeature(),
    ];

    private static readonly Dictionary<LiveOpsFeature, HomeFeature> s_byId = All.ToDictionary(static feature => feature.Id);

    /// <summary>Null for a number that no feature of home has.</summary>
    public static HomeFeature? Find(LiveOpsFeature id) => s_byId.GetValueOrDefault(id);

    /// <summary>Throws for a number that no feature of home has.</summary>
    public static HomeFeature Get(LiveOpsFeature id) => s_byId[id];
}
