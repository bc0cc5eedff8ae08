using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>A collection card, named by its set and its place in the set.</summary>
public sealed class CardData
{
    [JsonProperty("id")] public int Id { get; set; }
    [JsonProperty("setId")] public int SetId { get; set; }
}
