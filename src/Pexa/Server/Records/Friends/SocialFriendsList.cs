/*
 * Keeps Facebook friends, game friends, received requests and sent requests in separate lists that
 * share one entry type, SocialUserData.
 */
namespace Pexa.GameServer;

/// <summary>A player's friends and open friend requests.</summary>
public sealed class SocialFriendsList
{
    public string userId { get; set; } = "";
    public string fbId { get; set; } = "";
    /// <summary>
    /// Stored on its own, not computed from the lists, so changing a list leaves it as it was.
    /// </summary>
    public int friendsCount { get; set; }
    public List<SocialUserData> facebookFriends { get; set; } = [];
    public List<SocialUserData> gameFriends { get; set; } = [];
    public List<SocialUserData> friendRequestsReceived { get; set; } = [];
    public List<SocialUserData> friendRequestsSent { get; set; } = [];
    public int totalFriendsCount { get; set; }
    public long lastUpdate { get; set; }
}
