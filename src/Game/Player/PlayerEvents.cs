namespace LiveOps.Config;

// What the saved models tell screens about the player. Small ones are values: each listener gets a copy.

public readonly record struct LevelChangedEvent(int stage) : BaseEvent;
/// <summary>A level was won; the text names its difficulty type.</summary>
public readonly record struct LevelWonEvent(string difficult) : BaseEvent;
public readonly record struct LevelLostEvent(bool hardLevel) : BaseEvent;

public readonly record struct CurrencyChangedEvent(IDs.Currency currency, int preValue, int curValue, string placement) : BaseEvent;
public readonly record struct BoosterChangedEvent(IDs.Booster booster, int preValue, int curValue, string placement) : BaseEvent;
public readonly record struct PowerUpChangedEvent(IDs.PowerUp type, int preValue, int curValue, string placement) : BaseEvent;

public readonly record struct DailyRewardChangedEvent : BaseEvent;
public readonly record struct LevelChestChangedEvent : BaseEvent;
public readonly record struct StarChestChangedEvent : BaseEvent;
public readonly record struct CollectionUpdatedEvent(int milestone) : BaseEvent;
public readonly record struct CollectionEndEvent : BaseEvent;
/// <summary>Rewards as they were granted: random boosters are already drawn.</summary>
public readonly record struct ClaimRewardsEvent(RewardConfig[] rewards) : BaseEvent;

/// <summary>A reward's flight has landed: counters may show the new amount.</summary>
public readonly record struct RefreshCurrencyViewEvent(IDs.Currency[] currencies) : BaseEvent;
// The game never raises these two: TweenFXManager credits the boosters and power-ups that it has shown.
public readonly record struct RefreshCurrentBoosterEvent(IDs.Booster[] boosters) : BaseEvent;
public readonly record struct RefreshCurrentPowerUpEvent(IDs.PowerUp[] powerUps) : BaseEvent;

public sealed record OnlineRewardChangedEvent : BaseEvent;
public readonly record struct AvatarChangedEvent(int id) : BaseEvent;
public readonly record struct AvatarFrameChangedEvent(int id) : BaseEvent;

public sealed record RaceRoundChangedEvent : BaseEvent;
public sealed record BlitzChangedEvent : BaseEvent;
public sealed record EndlessSaleChangedEvent : BaseEvent;
public sealed record DeliveryChampChangedEvent : BaseEvent;
public sealed record WinStreakRaceUpdatedEvent : BaseEvent;
// Nobody raises these two. The weekly contest raises WeeklyContestChangedEvent, and there is no piggy bank.
public sealed record WeeklyLeaderboardChangedEvent : BaseEvent;
public sealed record PiggyBankChangedEvent : BaseEvent;
