/*
 * Carries one member row of a team answer; TeamDataServer sorts these rows by Role.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One member in an answer about a team.</summary>
public sealed class TeamMemberData
{
    [JsonProperty("memberId")] public string MemberId { get; set; } = "";
    /// <summary>
    /// Starts empty, which matches neither the co-leaders nor the plain members there.
    /// </summary>
    [JsonProperty("role")] public string Role { get; set; } = "";
    [JsonProperty("helpScore")] public int HelpScore { get; set; }
    [JsonProperty("rank")] public int Rank { get; set; }
    [JsonProperty("lastActiveTime")] public string LastActiveTime { get; set; } = "";
    [JsonProperty("playerInfo")] public PlayerInfo PlayerInfo { get; set; } = new();
}
