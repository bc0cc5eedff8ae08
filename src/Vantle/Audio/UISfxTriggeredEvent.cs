namespace Vantle.Audio;

/// <summary>A button or switch asks for its sound, by name.</summary>
public readonly record struct UISfxTriggeredEvent(string sfx) : BaseEvent;
