using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The identity that the server adds to every profile it sends.</summary>
public sealed class UserIdentityData
{
    [JsonProperty("_id")] public IdData Id { get; set; } = new();
    /// <summary>The short id that players see.</summary>
    public string Alias { get; set; } = "";
    public string FbId { get; set; } = "";
    public string AppleId { get; set; } = "";
    [JsonProperty("Teams")] public IdData TeamData { get; set; } = new();
}
