namespace Pexa.GameServer;

/// <summary>What became of a friend request.</summary>
public enum FriendRequestStatus { Pending, Accepted, Rejected, Cancelled }
