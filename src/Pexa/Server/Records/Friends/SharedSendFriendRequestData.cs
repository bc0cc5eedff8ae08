/*
 * Names both players by id and carries no request id; FriendRequestResponse has one.
 */
namespace Pexa.GameServer;

/// <summary>Sends a friend request.</summary>
public sealed class SharedSendFriendRequestData
{
    public string fromUserId { get; set; } = "";
    public string toUserId { get; set; } = "";
}
