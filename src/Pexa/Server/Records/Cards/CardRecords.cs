using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The answer to sending or claiming a card.</summary>
public sealed class CardCollectionResponse
{
    [JsonProperty("success")] public bool Success { get; set; }
    [JsonProperty("message")] public string Message { get; set; } = "";
    [JsonProperty("transactionId")] public string TransactionId { get; set; } = "";
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}

/// <summary>A collection card, named by its set and its place in the set.</summary>
public sealed class CardData
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("setId")] public int SetId { get; set; }
}

/// <summary>Claims a card that was sent to this player.</summary>
public sealed class ClaimCardCollectionRequest
{
    [JsonProperty("transactionId")] public string TransactionId { get; set; } = "";
    [JsonProperty("userId")] public string UserId { get; set; } = "";
}

/// <summary>The cards that were sent to this player.</summary>
public sealed class ReceivedCollectionsResponse
{
    [JsonProperty("success")] public bool Success { get; set; }
    [JsonProperty("message")] public string Message { get; set; } = "";
    [JsonProperty("collections")] public List<ReceivedCollectionData> Collections { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}

/// <summary>A card that was sent to this player.</summary>
public sealed class ReceivedCollectionData
{
    [JsonProperty("transactionId")] public string TransactionId { get; set; } = "";
    [JsonProperty("fromUserId")] public string FromUserId { get; set; } = "";
    [JsonProperty("fromUserAlias")] public string FromUserAlias { get; set; } = "";
    [JsonProperty("cardData")] public CardData CardData { get; set; } = new();
    [JsonProperty("status")] public string Status { get; set; } = "";
    [JsonProperty("sentAt")] public DateTime SentAt { get; set; }
    [JsonProperty("claimedAt")] public DateTime? ClaimedAt { get; set; }
    [JsonProperty("expiryDate")] public DateTime? ExpiryDate { get; set; }
}

/// <summary>Sends a card to another player.</summary>
public sealed class SendCardCollectionRequest
{
    [JsonProperty("fromUserId")] public string FromUserId { get; set; } = "";
    [JsonProperty("toUserId")] public string ToUserId { get; set; } = "";
    [JsonProperty("cardData")] public CardData CardData { get; set; } = new();
    [JsonProperty("expiryDate")] public DateTime? ExpiryDate { get; set; }
}
