namespace LiveOps.UI;

/// <summary>Raised when the player's first visit to the game's social page, which is rewarded, came from the settings.</summary>
public readonly record struct OpenFanpageEvent : BaseEvent;
