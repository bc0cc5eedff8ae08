using LiveOps.Config;
using LiveOps.Data;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Runtime.Manager;
using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime;

/// <summary>In the level that brings a new kind of grill or cover, lights one of them and says in a sentence how it works.</summary>
public static class MechanicLesson
{
    /// <summary>Call it as a level starts, so that hammer and wand wait for it. Does nothing in other levels or under auto-play.</summary>
    public static void TeachIfNew(EntitiesManager board)
    {
        if (GameDirector.IsInAutoPlayMode || NewInThisLevel() is not { } feature) return;
        if (Example(feature, board) is not { } example) return;

        var travels = feature is FeatureType.HorizontalMovingShelves or FeatureType.VerticalMovingShelves;
        var step = new TutorialStepConfig
        {
            hasTextDisplay = true,
            text = MechanicTexts.RuleOf(feature).Get(),
            hasDimmerOverlay = !travels, // a travelling grill would carry the light out of the window
            highlightedObjects = [example.Owner],
        };
        TutorialManager.Instance.StartCanvasTutorial([step], isPrioritized: false);
    }

    private static FeatureType? NewInThisLevel()
    {
        var data = DataManager.Instance;
        foreach (var milestone in data.RemoteConfig.leveling_config.GetFeatureMileStoneConfigs())
        {
            if (milestone.levelMilestone != data.CurrentLevel) continue;
            return Enum.GetValues<FeatureType>().First(feature => AssetsCollection.Instance.GetFeatureSprite(feature) == milestone.icon);
        }
        return null;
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
