using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The short answer to joining a team: 200 is joined, 202 is waiting for approval.</summary>
public sealed class JoinTeamResponseInternal
{
    public string? Message { get; set; }
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}
