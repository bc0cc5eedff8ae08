namespace Pexa.GameServer;

/// <summary>What another player is to this one.</summary>
public enum SocialRelationship { Stranger, Friend, FriendRequestSent, FriendRequestReceived, Blocked, FacebookFriend, TeamMember }
