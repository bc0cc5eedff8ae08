/*
 * Carries one team out of a list of suggestions or search results, as JSON, to
 * TeamDataServer.ConvertFromSuggestReponse, which turns it into the form that the game uses.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One team among suggestions or search results.</summary>
public sealed class SuggestedTeamData
{
    [JsonProperty("teamId")] public string TeamId { get; set; } = "";
    [JsonProperty("teamName")] public string TeamName { get; set; } = "";
    [JsonProperty("teamTag")] public string TeamTag { get; set; } = "";
    [JsonProperty("logo")] public int Logo { get; set; }
    [JsonProperty("motto")] public string Motto { get; set; } = "";
    [JsonProperty("memberCount")] public int MemberCount { get; set; }
    [JsonProperty("maxMembers")] public int MaxMembers { get; set; } = 15;
    /// <summary>
    /// Text, not the enum: the converter treats only the exact "Closed" as closed, so "closed"
    /// would count as open.
    /// </summary>
    [JsonProperty("teamType")] public string TeamType { get; set; } = "Open";
    /// <summary>
    /// Only the exact "High" becomes high activity; "Low" and "Medium" both come out as Medium.
    /// </summary>
    [JsonProperty("activityLevel")] public string ActivityLevel { get; set; } = "Low";
    [JsonProperty("requiredLevel")] public int RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int RequiredCrown { get; set; }
    [JsonProperty("teamScore")] public long TeamScore { get; set; }
    [JsonProperty("country")] public string Country { get; set; } = "";
    [JsonProperty("matchScore")] public double MatchScore { get; set; }
    [JsonProperty("leaderId")] public string LeaderId { get; set; } = "";
    /// <summary>
    /// May be null; the converter then works with an empty list.
    /// </summary>
    [JsonProperty("members")] public List<TeamMemberData>? Members { get; set; } = [];
    [JsonProperty("joinRequests")] public List<TeamJoinRequestData>? JoinRequests { get; set; } = [];
}
