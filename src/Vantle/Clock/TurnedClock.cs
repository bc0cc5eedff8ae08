namespace Vantle;

/// <summary>Lets each round of a calendar be played once, whichever way the player's clock is turned.</summary>
public static class TurnedClock
{
    /// <summary>
    /// Whether a round may begin. Each may once. When earlier rounds have been forgotten, one that lies before all known ones may have been
    /// played, so it may not; unless those lie so far ahead that the clock must have been wrong when they began.
    /// </summary>
    /// <param name="start">When the round begins.</param>
    /// <param name="known">The starts of all rounds that were played since the earliest of them.</param>
    /// <param name="kept">How many starts are remembered. Until there are more, none has been forgotten.</param>
    /// <param name="longest">How long a round of any calendar can last.</param>
    public static bool MayBegin(int start, IReadOnlyCollection<int> known, int kept, int longest)
    {
        if (known.Contains(start)) return false;
        if (known.Count <= kept) return true;
        var first = known.Min();
        return start > first || first - start > longest;
    }
}
