/*
 * Wraps the received cards in one JSON answer, with the outcome and a separate count beside the
 * list.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The cards that were sent to this player.</summary>
public sealed class ReceivedCollectionsResponse
{
    [JsonProperty("success")] public bool Success { get; set; }
    [JsonProperty("message")] public string Message { get; set; } = "";
    /// <summary>
    /// Starts empty, so an answer without this key can still be looped over.
    /// </summary>
    [JsonProperty("collections")] public List<ReceivedCollectionData> Collections { get; set; } = [];
    [JsonProperty("totalCount")] public int TotalCount { get; set; }
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}
