namespace LiveOps.UI;

/// <summary>Where a feature's button stands on the main page.</summary>
public enum ButtonPlace
{
    /// <summary>The contests.</summary>
    LeftColumn,
    /// <summary>The gifts and sales.</summary>
    RightColumn,
    LeftOfPlay,
    RightOfPlay,
}
