using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The result of a change to a team, and the body of every team error.</summary>
public sealed class TeamOperationResponse
{
    [JsonProperty("message")] public string Message { get; set; } = "";
    [JsonProperty("teamId")] public string TeamId { get; set; } = "";
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
    [JsonProperty("isDeleted")] public bool IsDeleted { get; set; }
}
