using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Claims a card that was sent to this player.</summary>
public sealed class ClaimCardCollectionRequest
{
    [JsonProperty("transactionId")] public string TransactionId { get; set; } = "";
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}
