using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>How somebody plays: which item is tapped next, and when. It knows no more than a player sees.</summary>
public abstract class PlayerHabit
{
    private const int BoxesAtOnce = 2;

    /// <summary>The next item to tap, or null to wait.</summary>
    /// <param name="pause">Seconds since the last tap.</param>
    public abstract GoodsItem? Choose(float pause);

    protected static GameDirector Director => GameDirector.Instance;

    /// <summary>Front items that nothing holds back, also those that have travelled out of sight.</summary>
    protected static List<GoodsItem> Free => Director.EntitiesManager.FrontLayerItems.FindAll(static item => item.IsFreeToTap);

    /// <summary>Those that can be tapped right now.</summary>
    protected static List<GoodsItem> InFront => Free.FindAll(static item => item.CanBeTapped);

    /// <summary>Those that cost no hole of the tray.</summary>
    protected static List<GoodsItem> Wanted => InFront.FindAll(IsWanted);

    /// <summary>A box is on its way, a lock opens or a grill moves its rows.</summary>
    protected static bool IsChangeExpected =>
        Director.IsAnimationInProgress || Director.BoxesContainer.ActualPlayingBoxes.Count < BoxesAtOnce
        || Director.EntitiesManager.Shelves.Exists(static shelf => shelf is NormalShelf { IsOpening: true } or { IsShelfAnimating: true });

    protected static bool HasBox(int color) => Director.BoxesContainer.ActualPlayingBoxes.Exists(box => box.ID == color);

    public static bool IsWanted(GoodsItem item) => item is GoldenItem || item.IsMoveableToBox;
}
