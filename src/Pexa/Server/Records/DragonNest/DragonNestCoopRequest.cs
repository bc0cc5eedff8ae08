namespace Pexa.GameServer;

/// <summary>Invites a player to raise a dragon together.</summary>
public sealed class DragonNestCoopRequest
{
    public string? UserId { get; set; }
    public string? CoopUserId { get; set; }
    public int DragonId { get; set; }
    public long ExpiredTimestamp { get; set; }
}
