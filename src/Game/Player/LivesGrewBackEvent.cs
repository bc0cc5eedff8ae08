namespace LiveOps.Data;

/// <summary>Lives have grown back with time, and not as a reward.</summary>
public sealed record LivesGrewBackEvent(int Amount) : BaseEvent;
