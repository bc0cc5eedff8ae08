namespace Vantle;

/// <summary>The side of a button by which the corners of its sliced picture are sized.</summary>
public enum PerfectRatio { None, Width, Height }
