using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>Reports a won level.</summary>
public sealed class WinLevelRequest
{
    [JsonProperty("userId")] public string UserId { get; set; } = "";
    /// <summary>When null, the front fills in the card of this player.</summary>
    public PlayerInfo? playerInfo { get; set; }
    public int score { get; set; } = 1;
}
