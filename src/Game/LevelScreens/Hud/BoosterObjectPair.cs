namespace Runtime.UI;

/// <summary>A booster and the picture or object that belongs to it.</summary>
public sealed record BoosterObjectPair<T>(IDs.Booster type, T pairedObject) where T : class;
