using LiveOps;

namespace Runtime.UI;

/// <summary>A booster and a value that belongs to it.</summary>
public sealed record BoosterValuePair<T>(IDs.Booster type, T pairedValue);
