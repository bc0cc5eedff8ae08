namespace Runtime.UI;

/// <summary>An <see cref="AnimatedPanelController"/> has begun to open. The game's audio player gives it a sound.</summary>
public readonly record struct PopupOpenedEvent : BaseEvent;
