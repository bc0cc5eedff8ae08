/*
 * Describes one person for friend lists and request lists alike, and is the base of
 * SocialUserRequestData, which adds a date.
 */
using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>One person in a list of friends or requests.</summary>
public class SocialUserData
{
    [JsonProperty("UserIdentity")] public UserIdentityData userIdentity { get; set; } = new();
    [JsonProperty("Level")] public int level { get; set; } = 1;
    [JsonProperty("PlayerInfo")] public PlayerInfo playerInfo { get; set; } = new();
    public SocialRelationship type { get; set; }
    public string requestId { get; set; } = "";
    /// <summary>
    /// Reads as Pending, the enum's zero value, when nothing sets it, even for an entry without a
    /// request.
    /// </summary>
    public FriendRequestStatus requestStatus { get; set; }
}
