using Runtime.Gameplay;
using Runtime.Manager;
using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime;

/// <summary>
/// Explains each rule of the board once. In the level that brings a new kind of grill or cover it lights one of them and says in a
/// sentence how it works.
/// </summary>
public static class MechanicLesson
{
    /// <summary>The name under which it is remembered that the tray has been explained.</summary>
    public const string Tray = nameof(Tray);
    /// <summary>Whoever comes further has seen the tray fill.</summary>
    private const int LastLevelForTray = 4;

    private static PlayerData Player => DataManager.Instance.PlayerData;

    /// <summary>Call it as a level starts, so that hammer and wand wait for it. Does nothing in other levels or under auto-play.</summary>
    public static void TeachIfNew(EntitiesManager board)
    {
        var data = DataManager.Instance;
        if (data.RemoteConfig.leveling_config.GetNewFeature(data.CurrentLevel) is not { } feature || !IsNew($"{feature}")) return;
        if (Example(feature, board) is not { } example) return;

        var travels = feature is FeatureType.HorizontalMovingShelves or FeatureType.VerticalMovingShelves;
        Teach($"{feature}", new()
        {
            text = MechanicTexts.RuleOf(feature).Get(),
            hasDimmerOverlay = !travels, // a travelling grill would carry the light out of the window
            highlightedObjects = [example.Owner],
            uncoveredArea = travels ? GameDirector.Instance.LevelLoader.Fit.OpenWall : null,
        });
    }

    /// <summary>
    /// Call it when food has landed on the tray. The first level explains that; who needed no tray there learns it in a later one.
    /// </summary>
    public static void TeachTray(CacheHoles tray)
    {
        if (Player.level is 1 or > LastLevelForTray || !IsNew(Tray) || TutorialManager.Instance.IsBusy) return;
        Teach(Tray, new() { text = LocalizationCommon.Get(LocalizationCommon.Tutorial_2), highlightedObjects = [tray.Picture] });
    }

    private static bool IsNew(string rule) => !GameDirector.IsInAutoPlayMode && !Player.hasDoneLessons.Contains(rule);

    private static void Teach(string rule, TutorialStepConfig step)
    {
        var director = GameDirector.Instance;
        var level = director.Flow;
        step.hasTextDisplay = true;
        step.onTutorialStepEndCallback = () =>
        {
            // Halted with its level, it comes again.
            if (!level.IsCancellationRequested && !director.IsGameEnded) DataManager.Instance.SetUpHasCompletedLesson(rule);
        };
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    /// <summary>
    /// The highest grill that shows the feature, because the sentence stands low; of falling grills, the highest with another above it.
    /// Null when there is none.
    /// </summary>
    private static Shelf? Example(FeatureType feature, EntitiesManager board)
    {
        var grills = board.Shelves.Where(shelf => Shows(shelf, feature)).OrderByDescending(HeightOf).ToList();
        if (grills is not [var highest, ..]) return null;
        if (feature != FeatureType.FallingShelves) return highest;
        return grills.Find(shelf => HeightOf(shelf) < HeightOf(highest) - 1) ?? highest;
    }

    private static float HeightOf(Shelf shelf) => shelf.Transform.Position.Y;

    private static bool Shows(Shelf shelf, FeatureType feature) => feature switch
    {
        FeatureType.VerticalMovingShelves => shelf.MoveType is CellMoveType.Up or CellMoveType.Down,
        FeatureType.HorizontalMovingShelves => shelf.MoveType is CellMoveType.LeftToRight or CellMoveType.RightToLeft,
        FeatureType.FallingShelves => shelf.MoveType == CellMoveType.Falling,
        FeatureType.SingleShelves => shelf is SingleShelf,
        FeatureType.LockedShelves => shelf is NormalShelf { IsChainLockedMarked: true },
        FeatureType.OrderedDirariShelves => shelf is NormalShelf { IsRequiredDirariMarked: true },
        FeatureType.FoilOnDirari => shelf.FrontLayerItems.Concat(shelf.BackLayerItems).Any(static item => item.IsFoiled),
        _ => shelf.FrontLayerItems.Concat(shelf.BackLayerItems).Any(static item => item.IsIced),
    };
}
