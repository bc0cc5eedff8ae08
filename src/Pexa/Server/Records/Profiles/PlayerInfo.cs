using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The public player card: what other players may see of somebody.</summary>
public sealed class PlayerInfo
{
    public string? Name = "";
    public string? Country = "";
    [JsonProperty("crown")] public int Crown;
    public int Avatar;
    public int Frame;
    public int Badge;
    /// <summary>Any JSON value that the game likes.</summary>
    public object? SocialData;
    public string FacebookName = "";
    public string FacebookEmail = "";
    public string FacebookAvatarUrl = "";
    public string FacebookId = "";
    public EventSocalData[]? SocialEvents;
}
