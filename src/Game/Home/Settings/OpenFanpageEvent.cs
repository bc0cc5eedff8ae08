namespace LiveOps.UI;

/// <summary>Raised when the player has opened the game's social page for the first time and was rewarded.</summary>
public readonly record struct OpenFanpageEvent : BaseEvent;
