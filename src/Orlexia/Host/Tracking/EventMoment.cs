namespace Orlexia.Shared;

/// <summary>What the player reached in a run, with the event's length in hours and the percent of it that has passed.</summary>
public readonly record struct EventMoment(
    EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);
