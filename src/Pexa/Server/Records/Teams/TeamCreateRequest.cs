/*
 * Holds the JSON body that GameClientApi.CreateTeam posts, with starting values for a team of 15
 * that is open and plays little.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Founds a team.</summary>
public sealed class TeamCreateRequest
{
    [JsonProperty("teamName")] public string TeamName { get; set; } = "";
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("motto")] public string Motto { get; set; } = "";
    [JsonProperty("logo")] public int Logo { get; set; }
    [JsonProperty("maxMembers")] public int MaxMembers { get; set; } = 15;
    /// <summary>
    /// The text is the name of a TeamType member, not its number.
    /// </summary>
    [JsonProperty("teamType")] public string TeamType { get; set; } = "Open";
    [JsonProperty("activityLevel")] public string ActivityLevel { get; set; } = "Low";
    [JsonProperty("requiredLevel")] public int RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int RequiredCrown { get; set; }
}
