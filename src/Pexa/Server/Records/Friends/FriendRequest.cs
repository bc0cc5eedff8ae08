namespace Pexa.GameServer;

/// <summary>One player's wish to be another's friend.</summary>
public sealed class FriendRequest
{
    public string requestId { get; set; } = "";
    public string fromUserId { get; set; } = "";
    public string toUserId { get; set; } = "";
    public string sentAt { get; set; } = "";
    public FriendRequestStatus status { get; set; }
}
