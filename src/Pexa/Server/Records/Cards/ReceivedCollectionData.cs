/*
 * Carries one received card, with the card nested as its own object and the transaction id that a
 * ClaimCardCollectionRequest also carries.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>A card that was sent to this player.</summary>
public sealed class ReceivedCollectionData
{
    [JsonProperty("transactionId")] public string TransactionId { get; set; } = "";
    [JsonProperty("fromUserId")] public string FromUserId { get; set; } = "";
    [JsonProperty("fromUserAlias")] public string FromUserAlias { get; set; } = "";
    [JsonProperty("cardData")] public CardData CardData { get; set; } = new();
    [JsonProperty("status")] public string Status { get; set; } = "";
    [JsonProperty("sentAt")] public DateTime SentAt { get; set; }
    /// <summary>
    /// Null when the JSON gives no claim time, whereas a missing sentAt leaves SentAt at
    /// DateTime.MinValue.
    /// </summary>
    [JsonProperty("claimedAt")] public DateTime? ClaimedAt { get; set; }
    [JsonProperty("expiryDate")] public DateTime? ExpiryDate { get; set; }
}
