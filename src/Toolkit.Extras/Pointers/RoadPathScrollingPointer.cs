namespace Runtime.Utilities;

/// <summary>Marks the object on which a road of levels is scrolled.</summary>
public sealed class RoadPathScrollingPointer : Component;
