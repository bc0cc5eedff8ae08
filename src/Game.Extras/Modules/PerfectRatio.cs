namespace Orlexia.Shared;

/// <summary>The side of a button by which the corners of its sliced picture are scaled.</summary>
public enum PerfectRatio { None, Width, Height }
