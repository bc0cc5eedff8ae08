using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The answer to a change of the friends list.</summary>
public sealed class FriendOperationResponse
{
    public bool success { get; set; }
    public string message { get; set; } = "";
    public string userId { get; set; } = "";
    public string friendId { get; set; } = "";
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}
