namespace LiveOps.Data;

public sealed record BattlePassUpdatedEvent : BaseEvent;

public sealed record BattlePassPurchasedEvent : BaseEvent;

public sealed record BattlePassInitializedEvent : BaseEvent;

/// <summary>Music, sounds or vibration were switched.</summary>
public readonly record struct SettingChangedEvent : BaseEvent;

/// <summary>The player belongs to another segment, or the same one was applied again at the start.</summary>
public sealed record UserSegmentChangedEvent(bool start) : BaseEvent;

/// <summary>An offer was opened, refreshed, removed or bought. A purchase raises it twice, without the record and then with it.</summary>
public sealed record SpecialOfferUpdatedEvent(OfferData? offer = null) : BaseEvent;

public sealed record WeeklyContestChangedEvent : BaseEvent;

/// <summary>Lives have grown back with time, and not as a reward.</summary>
public sealed record LivesGrewBackEvent(int Amount) : BaseEvent;
