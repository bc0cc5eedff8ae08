/*
 * Receives a team's member rows together with the counts of members and active members.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The members of a team.</summary>
public sealed class TeamMemberListResponse
{
    /// <summary>
    /// Starts false, so a body without it reads as a failure.
    /// </summary>
    [JsonProperty("success")] public bool Success { get; set; }
    [JsonProperty("memberCount")] public int MemberCount { get; set; }
    [JsonProperty("activeMemberCount")] public int ActiveMemberCount { get; set; }
    [JsonProperty("members")] public List<TeamMemberData> Members { get; set; } = [];
}
