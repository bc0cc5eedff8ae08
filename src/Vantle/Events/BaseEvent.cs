namespace Vantle;

/// <summary>
/// Marks the records that travel through <see cref="EventDispatcher"/>. A struct reaches each listener as a copy; a class
/// is shared, so listeners can write results into it.
/// </summary>
public interface BaseEvent;
