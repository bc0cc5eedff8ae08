namespace Pexa;

/// <summary>An event without data, for trying out the bus.</summary>
public readonly record struct TestEvent : IEvent;

/// <summary>An event with data, for trying out the bus.</summary>
public record struct PlayerEvent(int health, int mana) : IEvent;
