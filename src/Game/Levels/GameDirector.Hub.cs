/*
 * Builds a fresh event hub and connects game events to the director's handlers, which pass them on
 * to the board, the tray and the managers. Handlers that take time are started and not awaited, so
 * whoever raises the event carries on at once.
 */
namespace Runtime.Gameplay.Manager;

/// <summary>The director's subscriptions to the hub.</summary>
public sealed partial class GameDirector
{
    private void RegisterEvents()
    {
        // Replaces the whole hub, so subscriptions made on an earlier one no longer hear anything;
        // others must subscribe after this.
        var hub = EventDispatcher = new();
        hub.BoosterTriggered += TriggerBoosterManual;
        hub.PowerUpTriggered += (type, amount) => OnPowerUpTriggered(type, amount).Forget(ToString());
        hub.AddMoreBox += OnAddMoreBox;
        hub.NewBoxAppear += OnNewBoxAppear;
        hub.ItemPicked += OnItemPicked;
        hub.ItemCompleted += OnItemCompleted;
        hub.ItemMoveOnBox += OnItemMoveOnBox;
        hub.ShelfCleared += OnShelfCleared;
        hub.GameActionProceeded += OnGameActionProceeded;
        hub.GameEnded += OnGameEnded;
    }

    /// <summary>
    /// Drops the result of AddMoreBox, which GiveContinue uses to decide whether to wait for the
    /// box.
    /// </summary>
    private void OnAddMoreBox() => BoxesContainer.AddMoreBox();
    private void OnNewBoxAppear() => CacheHoles.HandleOnNewBoxAppear().Forget(ToString());
    private void OnItemMoveOnBox(GoodsItem item) => GameDifficultyManager.HandleItemMoveOnBox(item);
    private void OnShelfCleared() => CheckLevelComplete().Forget(ToString());

    /// <summary>One pick loosens the first chained shelf; covered ones hear of every pick.</summary>
    private void OnItemPicked(GoodsItem item)
    {
        var chained = 0;
        foreach (var shelf in EntitiesManager.Shelves)
        {
            if (!shelf.IsLocked) continue;
            // Only locked shelves get this far, so opened chains do not count. With two chained
            // shelves and a covered one, the first chained and the covered one are told; the
            // second chained one waits until the first is unlocked.
            if (shelf.ShelfMechanicType.HasFlag(eShelfMechanicType.ChainLock) && ++chained > 1) continue;
            shelf.HandleAnyItemPicked();
        }
        GameDifficultyManager.HandleAnyItemPicked();
    }

    private void OnItemCompleted(GoodsItem item)
    {
        foreach (var manager in _managers) manager.HandleItemCompleted(item);
    }
}
