namespace Runtime.Utilities;

/// <summary>Marks an object that <see cref="InputUtility"/> does not count as interface.</summary>
public sealed class IgnorePointer : Component;

/// <summary>Marks the object on which a road of levels is scrolled.</summary>
public sealed class RoadPathScrollingPointer : Component;
