/*
 * Has the same shape as DragonNestAcceptCoopRequest, so the type, not the data, tells declining
 * from accepting.
 */
namespace Pexa.GameServer;

/// <summary>Declines an invitation.</summary>
public sealed class DragonNestRejectCoopRequest
{
    public string? UserId { get; set; }
    public DragonNestRequestCoopData Request { get; set; }
}
