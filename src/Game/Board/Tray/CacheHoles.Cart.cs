using LiveOps.Data;
using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

public sealed partial class CacheHoles
{
    private const int RestAfterContinueBox = 1000;

    public required ShoppingCart Cart { get; init; }

    /// <summary>A continue brings one more box; of what that leaves in the tray, the cart takes all but a few.</summary>
    public async Task HandleLevelContinueBoxTrayType()
    {
        GameDirector.Instance.BoxesContainer.AddMoreBox();
        await Frames.Milliseconds(RestAfterContinueBox, GameFlowCancellationToken);
        await Frames.Until(static () => !GameDirector.Instance.IsAnimationInProgress, GameFlowCancellationToken);
        var surplus = OccupiedHolesCount - DataManager.Instance.RemoteConfig.EnableClear3ItemsAfterRevive.Kept;
        if (surplus > 0) await HandleShoppingCartBoosterTriggered(surplus);
    }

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
