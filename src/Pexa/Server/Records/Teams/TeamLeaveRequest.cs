/*
 * Names the leaving user in the body that GameClientApi.LeaveTeam posts.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Leaves a team.</summary>
public sealed class TeamLeaveRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}
