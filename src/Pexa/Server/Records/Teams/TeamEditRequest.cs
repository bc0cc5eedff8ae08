/*
 * Holds the JSON body that GameClientApi.EditTeam puts, with nullable members so that a caller
 * sets just what should change.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Changes a team. What is null stays as it is.</summary>
public sealed class TeamEditRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("teamName")] public string? TeamName { get; set; }
    [JsonProperty("motto")] public string? Motto { get; set; }
    /// <summary>
    /// Nullable, because 0 is a value of its own: null keeps the logo, 0 sets it to 0.
    /// </summary>
    [JsonProperty("logo")] public int? Logo { get; set; }
    [JsonProperty("maxMembers")] public int? MaxMembers { get; set; }
    [JsonProperty("teamType")] public string? TeamType { get; set; }
    [JsonProperty("activityLevel")] public string? ActivityLevel { get; set; }
    [JsonProperty("requiredLevel")] public int? RequiredLevel { get; set; }
    [JsonProperty("requiredCrown")] public int? RequiredCrown { get; set; }
    [JsonProperty("country")] public string? Country { get; set; }
    [JsonProperty("teamTag")] public string? TeamTag { get; set; }
}
