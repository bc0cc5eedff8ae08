using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Lets a waiting player into a team.</summary>
public sealed class TeamApproveJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("requestUserId")] public string RequestUserId { get; set; } = "";
}
