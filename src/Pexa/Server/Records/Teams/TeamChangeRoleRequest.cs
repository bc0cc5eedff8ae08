/*
 * Names, as a JSON body for GameClientApi.ChangeRole, the acting user, the member concerned and
 * the new role.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Gives a team member another role.</summary>
public sealed class TeamChangeRoleRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    [JsonProperty("targetUserId")] public string TargetUserId { get; set; } = "";
    [JsonProperty("newRole")] public string NewRole { get; set; } = "";
}
