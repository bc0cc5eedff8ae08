namespace Pexa.GameServer;

/// <summary>The leaderboards of the world and of one country.</summary>
public sealed class LeaderboardResponse
{
    public List<LeaderboardData> globalLeaderboard { get; set; } = [];
    public List<LeaderboardData> countryLeaderboard { get; set; } = [];
    public int globalCount { get; set; }
    public int countryCount { get; set; }
    public string country { get; set; } = "";
    public string retrievedAt { get; set; } = "";
}
