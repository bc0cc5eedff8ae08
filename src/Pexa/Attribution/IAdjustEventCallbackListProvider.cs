namespace Pexa.Adjust;

/// <summary>The attribution service's answers to this run's events, for the debug canvas.</summary>
public interface IAdjustEventCallbackListProvider
{
    /// <summary>Oldest first.</summary>
    IReadOnlyList<EventWithStatus> CallbackEventList { get; }
}
