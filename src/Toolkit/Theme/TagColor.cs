namespace Toolkit;

/// <summary>What a small label tells.</summary>
public enum TagColor
{
    /// <summary>Waiting, or a time.</summary>
    Dark,
    /// <summary>Ready.</summary>
    Green,
    /// <summary>An offer.</summary>
    Red,
}
