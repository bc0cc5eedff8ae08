using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One row of a leaderboard.</summary>
public sealed class LeaderboardData
{
    public string userId { get; set; } = "";
    public string alias { get; set; } = "";
    public int level { get; set; } = 1;
    public int score { get; set; }
    public int rank { get; set; }
    public PlayerInfo playerInfo { get; set; } = new();
}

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

/// <summary>A won level with the device on which it was played.</summary>
public sealed class WinLevelData
{
    public string? DeviceId { get; set; }
    public string? UserId { get; set; }
    public PlayerInfo PlayerInfo { get; set; } = new();
    public int Score { get; set; }
}

/// <summary>Reports a won level.</summary>
public sealed class WinLevelRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    /// <summary>When null, the front fills in the card of this player.</summary>
    public PlayerInfo? playerInfo { get; set; }
    public int score { get; set; } = 1;
}
