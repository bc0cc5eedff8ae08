namespace Engine;

/// <summary>The nine places of a smaller thing in a larger one.</summary>
public enum Alignment { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

/// <summary>The two directions of a layout, also the index into a vector.</summary>
public enum Axis { Horizontal, Vertical }

internal static class AlignmentExtensions
{
    /// <summary>The share of the free space that lies left of, or above, the aligned object.</summary>
    public static float Before(this Alignment alignment, Axis axis) =>
        (axis == Axis.Horizontal ? (int)alignment % 3 : (int)alignment / 3) / 2f;
}
