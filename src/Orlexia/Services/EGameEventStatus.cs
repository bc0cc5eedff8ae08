namespace Orlexia.Shared;

/// <summary>The state of a module's run. <see cref="Finished"/> means that the player has not yet confirmed its end.</summary>
public enum EGameEventStatus { Finished, Running, Inactive }
