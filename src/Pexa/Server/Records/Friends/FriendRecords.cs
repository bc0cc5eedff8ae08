using Newtonsoft.Json;

namespace Pexa.GameServer;

/// <summary>The answer to a change of the friends list.</summary>
public sealed class FriendOperationResponse
{
    public bool success { get; set; }
    public string message { get; set; } = "";
    public string userId { get; set; } = "";
    public string friendId { get; set; } = "";
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}

/// <summary>The answer to a friend request that was sent.</summary>
public sealed class FriendRequestResponse
{
    public bool success { get; set; }
    public string message { get; set; } = "";
    public string requestId { get; set; } = "";
    public FriendRequest request { get; set; } = new();
    [JsonProperty("statusCode")] public int StatusCode { get; set; }
}

/// <summary>One player's wish to be another's friend.</summary>
public sealed class FriendRequest
{
    public string requestId { get; set; } = "";
    public string fromUserId { get; set; } = "";
    public string toUserId { get; set; } = "";
    public string sentAt { get; set; } = "";
    public FriendRequestStatus status { get; set; }
}

/// <summary>What became of a friend request.</summary>
public enum FriendRequestStatus { Pending, Accepted, Rejected, Cancelled }

/// <summary>Accepts a friend request.</summary>
public sealed class SharedAcceptFriendRequestData
{
    public string requestId { get; set; } = "";
    public string userId { get; set; } = "";
}

/// <summary>Tells the server a player's Facebook friends.</summary>
public sealed class SharedFacebookFriendsUpdateData
{
    public string fbId { get; set; } = "";
    public List<string> friendsList { get; set; } = [];
}

/// <summary>Sends a friend request.</summary>
public sealed class SharedSendFriendRequestData
{
    public string fromUserId { get; set; } = "";
    public string toUserId { get; set; } = "";
}

/// <summary>A player's friends and open friend requests.</summary>
public sealed class SocialFriendsList
{
    public string userId { get; set; } = "";
    public string fbId { get; set; } = "";
    public int friendsCount { get; set; }
    public List<SocialUserData> facebookFriends { get; set; } = [];
    public List<SocialUserData> gameFriends { get; set; } = [];
    public List<SocialUserData> friendRequestsReceived { get; set; } = [];
    public List<SocialUserData> friendRequestsSent { get; set; } = [];
    public int totalFriendsCount { get; set; }
    public long lastUpdate { get; set; }
}

/// <summary>One person in a list of friends or requests.</summary>
public class SocialUserData
{
    [JsonProperty("UserIdentity")] public UserIdentityData userIdentity { get; set; } = new();
    [JsonProperty("Level")] public int level { get; set; } = 1;
    [JsonProperty("PlayerInfo")] public PlayerInfo playerInfo { get; set; } = new();
    public SocialRelationship type { get; set; }
    public string requestId { get; set; } = "";
    public FriendRequestStatus requestStatus { get; set; }
}

/// <summary>What another player is to this one.</summary>
public enum SocialRelationship { Stranger, Friend, FriendRequestSent, FriendRequestReceived, Blocked, FacebookFriend, TeamMember }

/// <summary>A person with the date of their friend request.</summary>
public sealed class SocialUserRequestData : SocialUserData
{
    [JsonProperty(Order = 1)] public string requestDate { get; set; } = "";
}
