using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>An id in the form in which the server writes it.</summary>
public sealed class IdData
{
    [JsonProperty("$oid")] public string Oid { get; set; } = "";
}
