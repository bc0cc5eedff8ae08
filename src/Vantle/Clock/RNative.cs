namespace Vantle;

/// <summary>What only the machine itself knows.</summary>
public static class RNative
{
    /// <summary>Measures time between two runs, whatever the player does to the calendar. Begins anew when the machine does.</summary>
    public static long getSecondsSinceBoot() => (long)Time.SinceBoot;
}
