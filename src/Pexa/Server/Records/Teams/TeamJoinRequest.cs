using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Asks to join a team.</summary>
public sealed class TeamJoinRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}
