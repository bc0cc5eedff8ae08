namespace Orlexia.Shared;

/// <summary>The run of an event that a report is about.</summary>
public readonly record struct EventRun(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId);
