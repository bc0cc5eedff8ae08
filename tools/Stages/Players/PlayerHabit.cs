using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>How somebody plays: which item is tapped next, and when. It knows no more than a player sees.</summary>
public abstract class PlayerHabit
{
    /// <summary>The next item to tap, or none yet.</summary>
    /// <param name="pause">Seconds since the last tap.</param>
    public abstract GoodsItem? Choose(float pause);

    protected static GameDirector Director => GameDirector.Instance;

    /// <summary>Front items that can be tapped.</summary>
    protected static List<GoodsItem> InFront =>
        Director.EntitiesManager.FrontLayerItems.FindAll(static i => i is { IsIced: false, Shelf.IsLocked: false });

    /// <summary>Those that a box takes at once.</summary>
    protected static List<GoodsItem> Wanted => InFront.FindAll(static item => item.IsMoveableToBox);
}
