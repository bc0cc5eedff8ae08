using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The answer to a friend request that was sent.</summary>
public sealed class FriendRequestResponse
{
    public bool success { get; set; }
    public string message { get; set; } = "";
    public string requestId { get; set; } = "";
    public FriendRequest request { get; set; } = new();
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}
