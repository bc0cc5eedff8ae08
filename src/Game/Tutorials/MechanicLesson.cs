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
    /// <summary>Seconds for the grills to come in, and for a hammer or wand to begin.</summary>
    private const float Entrance = 1.2f;

    /// <summary>Call it as a level starts. Does nothing in other levels, under auto-play, or once the player has begun to play.</summary>
    public static async Task TeachIfNew(GameDirector director)
    {
        if (GameDirector.IsInAutoPlayMode || NewInThisLevel() is not { } feature) return;
        var level = director.Flow;
        var hasBegun = false;
        void NoticePick(GoodsItem item) => hasBegun |= director.HasAllowLevelInteraction;
        GameDirector.EventDispatcher.ItemPicked += NoticePick;
        try
        {
            await Frames.Seconds(Entrance, level);
            await Frames.Until(() => director.IsReadyForTap, level);
        }
        finally { GameDirector.EventDispatcher.ItemPicked -= NoticePick; }
        if (hasBegun || Example(feature, director.EntitiesManager) is not { } example) return;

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

    /// <summary>The highest grill that shows the feature, for the sentence stands low. Null when there is none.</summary>
    private static Shelf? Example(FeatureType feature, EntitiesManager board) =>
        board.Shelves.Where(shelf => Shows(shelf, feature)).MaxBy(static shelf => shelf.Transform.Position.Y);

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
