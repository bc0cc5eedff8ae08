using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What every league saves: its round, the strength of the round's bots, and how the player joined.</summary>
public abstract class LeagueData : JObjectData
{
    public enum State_
    {
        /// <summary>The player has not joined the round.</summary>
        None = 0,
        Competing = 1,
        /// <summary>The round is over, and its prize has not been claimed.</summary>
        Finished = 2,
        Rewarded = 3,
    }

    /// <summary>The key of the round's row of bot scores.</summary>
    public int configId;
    public int lastConfigId;
    /// <summary>The score that the strongest bot heads for.</summary>
    public int maxPoint;
    public bool hasGivenInfLives;
    public int onlineSeconds;
    /// <summary>A local timestamp; 0 until the player joins.</summary>
    public int joinAt;
    /// <summary>The player has joined this or an earlier round.</summary>
    public bool hasEverJoined;
    /// <summary>The latest moment at which the round was ranked. Bots stay there when the clock is set back.</summary>
    public int reachedAt;
    /// <summary>The player has led in the final phase, so the best bots have made their spurt. They keep it.</summary>
    public bool hasSpurted;

    public abstract EventLeaderboardData<State_> Round { get; set; }

    public override bool Load(string json)
    {
        if (!base.Load(json)) return false;
        if (!Enum.IsDefined(Round.State)) Round.State = State_.None;
        Round.score = Math.Max(Round.score, 0);
        hasEverJoined |= joinAt > 0; // an earlier version did not save it
        return true;
    }
}
