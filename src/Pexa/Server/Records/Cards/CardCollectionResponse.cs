/*
 * Maps the server's JSON answer through fixed camelCase keys; a key missing from the JSON leaves
 * the initial value, so texts stay empty.
 */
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
