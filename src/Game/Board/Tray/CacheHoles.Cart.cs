using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

public sealed partial class CacheHoles
{
    public required ShoppingCart Cart { get; init; }

    /// <summary>The shopping cart takes the last items of the tray, or all: then there is room again.</summary>
    public async Task HandleShoppingCartBoosterTriggered(int itemAmount = int.MaxValue)
    {
        await Frames.Until(static () => !GameDirector.Instance.IsAnimationInProgress, GameFlowCancellationToken);
        var items = ItemsInCache.TakeLast(itemAmount).ToList();
        if (items.Count == 0) return;
        IsAnimating = true;
        await Cart.Fetch(items, GameFlowCancellationToken);
        IsAnimating = false;
    }
}
