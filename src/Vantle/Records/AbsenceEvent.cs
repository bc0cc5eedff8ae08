namespace Vantle.Data.JObject;

/// <summary>So many seconds have passed without frames and without a pause event: the machine has slept with the game open.</summary>
public sealed record AbsenceEvent(int Seconds) : BaseEvent;
