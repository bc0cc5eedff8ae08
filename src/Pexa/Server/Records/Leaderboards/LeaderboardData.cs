/*
 * Joins a player's score and rank with their public card; level starts at 1, score and rank at 0.
 */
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
