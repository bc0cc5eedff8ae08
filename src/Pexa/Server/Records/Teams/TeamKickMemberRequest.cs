using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Removes a member from a team.</summary>
public sealed class TeamKickMemberRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("targetUserId")] public string TargetUserId { get; set; } = "";
}
