namespace LiveOps.UI;

/// <summary>The player has opened the game's social page for the first time, and has been paid for it.</summary>
public readonly record struct OpenFanpageEvent : BaseEvent;
