namespace Orlexia.Shared;

/// <summary>What was reached in it, after how many seconds.</summary>
public readonly record struct EventMoment(EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId,
    string pPlacementName, int pEventDuration, int pProgressTime);
