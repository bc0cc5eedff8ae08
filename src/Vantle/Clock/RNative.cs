namespace Vantle;

/// <summary>Values that only the operating system knows.</summary>
public static class RNative
{
    /// <summary>Seconds since the machine started. It measures time between two runs, whatever the player does to the clock.</summary>
    public static long getSecondsSinceBoot() => (long)Time.SinceBoot;
}
