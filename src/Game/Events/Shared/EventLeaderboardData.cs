using System.Runtime.CompilerServices;

namespace LiveOps.Data;

/// <summary>One round of a competition: its time window and the player's standing in it.</summary>
/// <typeparam name="T">The states that a round of this competition goes through; an enumeration over <see cref="int"/>.</typeparam>
public class EventLeaderboardData<T> : EventClockData where T : struct, Enum
{
    private const string NeverSaved = "?";

    public int score;
    /// <summary>The score before the latest addition.</summary>
    public int preScore;
    /// <summary>Counts from 1; 0 before the first ranking.</summary>
    public int rank;
    /// <summary>The rank before its last change; the present one once the standings have shown that change.</summary>
    public int preRank;
    public int state;
    /// <summary>The seed from which the round's bots are generated.</summary>
    public int randomSeed;
    /// <summary>
    /// The country whose names the round's bots have: two letters, or empty if none was known when it began. Rounds that earlier versions
    /// have saved lack it: ask <see cref="KeepCountry"/>.
    /// </summary>
    public string country = NeverSaved;

    public T State
    {
        get => Unsafe.BitCast<int, T>(state);
        set => state = Unsafe.BitCast<T, int>(value);
    }

    /// <summary>Seconds left in the round, kept by the owning model while the game runs.</summary>
    [field: NotSaved] public int Duration { get; set; }

    /// <summary>
    /// The round's country, which stays when the player travels or loses the network. A round of an earlier version takes the first that
    /// is known, and none till then.
    /// </summary>
    public string KeepCountry()
    {
        if (country != NeverSaved) return country;
        var game = DataManager.Instance;
        if (game.MiscModel.Country.Length == 0) return "";
        country = game.MiscModel.Country;
        game.SaveThisFrame();
        return country;
    }
}
