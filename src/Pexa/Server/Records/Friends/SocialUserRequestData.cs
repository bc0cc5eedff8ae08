using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>A person with the date of their friend request.</summary>
public sealed class SocialUserRequestData : SocialUserData
{
    [JsonProperty(Order = 1)] public string requestDate { get; set; } = "";
}
