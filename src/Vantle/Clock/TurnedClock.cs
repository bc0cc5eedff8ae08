namespace Vantle;

/// <summary>Lets each round of a calendar be played once, whichever way the player's clock is turned.</summary>
public static class TurnedClock
{
    /// <summary>
    /// Whether a round may begin. One that lies before all known ones may have been played, so it may not; unless those lie so far ahead
    /// that the clock must have been wrong when they began.
    /// </summary>
    /// <param name="start">When the round begins.</param>
    /// <param name="known">The starts of all rounds that were played since the earliest of them.</param>
    /// <param name="longest">How long a round of any calendar can last.</param>
    public static bool MayBegin(int start, IReadOnlyCollection<int> known, int longest)
    {
        if (known.Count == 0) return true;
        var first = known.Min();
        return start > first ? !known.Contains(start) : first - start > longest;
    }
}
