namespace Toolkit;

/// <summary>What a button is for. A screen has one main button, green or amber.</summary>
public enum ButtonColor
{
    /// <summary>Go on.</summary>
    Green,
    /// <summary>A video, or the best offer.</summary>
    Amber,
    /// <summary>Tools and navigation.</summary>
    Blue,
    /// <summary>Leave or delete.</summary>
    Red,
    Violet,
    Grey,
}
