namespace Runtime.Gameplay.Manager;

/// <summary>
/// The events inside a level. Listeners are called in the order of subscription, and must unsubscribe when they end. Screens steer the
/// level by raising game actions here.
/// </summary>
public sealed class GameEventDispatcher
{
    public Action<IDs.Booster>? BoosterTriggered { get; set; }
    /// <summary>A power-up, and how many times it acts.</summary>
    public Action<IDs.PowerUp, int>? PowerUpTriggered { get; set; }
    /// <summary>
    /// The player's coins or boosters changed by this amount: true for a gain, false for a spending. A stock of boosters that was set comes
    /// as a gain of all of it. Rewards do not raise it, so screens listen to <see cref="CurrencyChangedEvent"/> and
    /// <see cref="BoosterChangedEvent"/>.
    /// </summary>
    public Action<IDs.Currency, int, bool>? CurrencyUpdated { get; set; }

    /// <summary>The lid fell on a box of this colour.</summary>
    public Action<int>? BoxCompleted { get; set; }
    /// <summary>The player paid for one more box.</summary>
    public Action? AddMoreBox { get; set; }
    public Action? NewBoxAppear { get; set; }

    /// <summary>An item began a flight: off its shelf, out of the tray, or to the cart. Under the hammer it has landed already.</summary>
    public Action<GoodsItem>? ItemPicked { get; set; }
    public Action<GoldenItem>? GoldenItemPicked { get; set; }
    /// <summary>An item left the board with its box, or was struck by the hammer.</summary>
    public Action<GoodsItem>? ItemCompleted { get; set; }
    /// <summary>An item began its flight into a box, or under the hammer.</summary>
    public Action<GoodsItem>? ItemMoveOnBox { get; set; }
    public Action? ShelfCleared { get; set; }

    public Action<GameActionType>? GameActionProceeded { get; set; }
    /// <summary>The level was won, or lost.</summary>
    public Action<bool>? GameEnded { get; set; }
    /// <summary>The end of the level is recorded: screens may show it.</summary>
    public Action<bool>? GameResultDisplayed { get; set; }
}
