using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Turns a waiting player away from a team.</summary>
public sealed class TeamRejectJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("requestUserId")] public string RequestUserId { get; set; } = "";
}
