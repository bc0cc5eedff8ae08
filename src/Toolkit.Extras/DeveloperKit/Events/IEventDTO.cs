namespace tovik_sdk.Scripts.SystemDesign.EventBus;

/// <summary>Marks the event records of <see cref="EventBus{T}"/>.</summary>
public interface IEventDTO;
