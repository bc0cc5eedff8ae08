namespace Runtime.Utilities;

/// <summary>Marks an object that <see cref="InputUtility"/> does not count as interface.</summary>
public sealed class IgnorePointer : Component;
