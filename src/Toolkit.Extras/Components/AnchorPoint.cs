namespace Runtime.Utilities;

/// <summary>The centre, the sides and the corners of a box.</summary>
public enum AnchorPoint { Center, Top, Bottom, Left, Right, TopLeft, TopRight, BottomLeft, BottomRight }
