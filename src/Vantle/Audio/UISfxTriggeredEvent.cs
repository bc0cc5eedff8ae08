namespace Vantle.Audio;

/// <summary>Raised by a button or switch to have its sound played.</summary>
public readonly record struct UISfxTriggeredEvent(string sfx) : BaseEvent;
