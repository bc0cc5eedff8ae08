using Runtime.Config;
using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime._Asssets.Scripts.Config.Dificulty;

/// <summary>
/// The order in which levels are played, by name, and the milestones that follow from it: the level at which each
/// feature is met first. Remote values may replace the order.
/// </summary>
public sealed class LevelingConfig
{
    /// <summary>The order that ships with the game.</summary>
    public static readonly IReadOnlyList<string> FallbackLevelIDs =
    [
        .. new[] { 1, 2, 14, 15, 13, 5, 6, 16, 24, 7, 8, 12, 3, 4, 9, 10, 11, 25, 17, 18, 20, 19, 21, 22, 23 }
            .Concat(Enumerable.Range(26, Constant.CURRENT_LOOP_LEVEL - 25)).Select(n => "Lv" + n),
    ];

    [Saved, Newtonsoft.Json.JsonProperty] private List<string>? levels = [];
    private readonly List<FeatureMileStoneConfig> _cachedFeatureMileStoneConfigs = [];

    public IReadOnlyList<string> Levels => levels is { Count: > 0 } ? levels : FallbackLevelIDs;
    public int LevelsAmount => Levels.Count;

    /// <summary>The level at a place in the order, from 0. A place outside it gives a backup level.</summary>
    public SOLevel? GetLevel(int index)
    {
        if (index >= 0 && index < LevelsAmount) return LevelDatabase.Instance.GetLevelByName(Levels[index]);
        Log.Error($"Index {index} is out of range for LevelingConfig.");
        return LevelDatabase.Instance.GetFallbackLevel();
    }

    /// <summary>Where each feature is met first, in level order.</summary>
    public IReadOnlyList<FeatureMileStoneConfig> GetFeatureMileStoneConfigs()
    {
        if (_cachedFeatureMileStoneConfigs.Count > 0) return _cachedFeatureMileStoneConfigs;
        var found =
            from feature in Features()
            let first = FirstLevelWith(feature)
            where first > 0
            orderby first
            select new FeatureMileStoneConfig(first, AssetsCollection.Instance.GetFeatureSprite(feature)!, feature);
        _cachedFeatureMileStoneConfigs.AddRange(found);
        if (_cachedFeatureMileStoneConfigs.Select(static m => m.levelMilestone).Distinct().Count() < _cachedFeatureMileStoneConfigs.Count)
            Log.Error("FeatureMileStoneConfigs are not unique.");
        return _cachedFeatureMileStoneConfigs;
    }

    /// <summary>The first level that shows this feature, or 0. It reads no level file behind that.</summary>
    public int FirstLevelWith(FeatureType feature)
    {
        for (var i = 0; i < LevelsAmount; i++)
            if (Shows(Levels[i], feature)) return i + 1;
        return 0;
    }

    private static bool Shows(string level, FeatureType feature) =>
        LevelDatabase.Instance.GetLevelByName(level) is { } asset && GetFeaturePredicate(feature)(asset);

    private static IEnumerable<FeatureType> Features()
    {
        var newMechanics = DataConfigCollection.Instance.remote.enable_new_mechanics.value;
        return Enum.GetValues<FeatureType>().Where(feature => newMechanics || !IsNewMechanic(feature));
    }

    public static bool IsNewMechanic(FeatureType type) =>
        type is FeatureType.OrderedDirariShelves or FeatureType.FoilOnDirari or FeatureType.IceOnDirari;

    /// <summary>Tells whether a level shows a feature. None shows an unknown one.</summary>
    public static Predicate<SOLevel> GetFeaturePredicate(FeatureType type) => !Enum.IsDefined(type) ? static _ => false : type switch
    {
        FeatureType.VerticalMovingShelves => static asset => asset.level.cells.Exists(static c => c.IsMovingVertical),
        FeatureType.LockedShelves => static asset => asset.level.numberCellLock > 0,
        FeatureType.SingleShelves => static asset => asset.level.cells.Exists(static c => c.cellType == CellType.Single),
        FeatureType.FallingShelves => static asset => asset.level.cells.Exists(static c => c.IsFalling),
        FeatureType.HorizontalMovingShelves => static asset => asset.level.cells.Exists(static c => c.IsMovingHorizontal),
        FeatureType.OrderedDirariShelves => static asset => asset.level.hasOrderedDirariShelves,
        FeatureType.FoilOnDirari => static asset => asset.level.hasFoilItems,
        FeatureType.IceOnDirari => static asset => asset.level.hasIcedItems,
    };
}
