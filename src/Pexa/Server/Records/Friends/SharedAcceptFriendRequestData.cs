/*
 * Names the friend request by its id and adds a user id, both empty until set.
 */
namespace Pexa.GameServer;

/// <summary>Accepts a friend request.</summary>
public sealed class SharedAcceptFriendRequestData
{
    public string requestId { get; set; } = "";
    public string userId { get; set; } = "";
}
