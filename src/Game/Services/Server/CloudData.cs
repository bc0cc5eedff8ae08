using Newtonsoft.Json;
using Pexa.GameServer;

namespace LiveOps;

/// <summary>The saved game as the game server keeps it.</summary>
public sealed class CloudData : UserDataBase
{
    /// <summary>When the record was made, in Unix seconds.</summary>
    [JsonProperty(Order = 1)] public int LastActive { get; set; }
    /// <summary>Seconds of play in all.</summary>
    [JsonProperty(Order = 2)] public int ActiveTime { get; set; }
    /// <summary>The version of the game as a number: 1.2.3 is 10203.</summary>
    [JsonProperty(Order = 3)] public int Version { get; set; }
}
