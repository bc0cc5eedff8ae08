/*
 * Carries sender, receiver and card as JSON, with the card nested as an id and setId pair.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Sends a card to another player.</summary>
public sealed class SendCardCollectionRequest
{
    [JsonProperty("fromUserId")] public string FromUserId { get; set; } = "";
    [JsonProperty("toUserId")] public string ToUserId { get; set; } = "";
    [JsonProperty("cardData")] public CardData CardData { get; set; } = new();
    /// <summary>
    /// Null until set, so a card can be sent without an expiry date.
    /// </summary>
    [JsonProperty("expiryDate")] public DateTime? ExpiryDate { get; set; }
}
