/*
 * Pairs a user id with the invitation, a struct that is never null but may hold null ids.
 */
namespace Pexa.GameServer;

/// <summary>Accepts an invitation.</summary>
public sealed class DragonNestAcceptCoopRequest
{
    public string? UserId { get; set; }
    public DragonNestRequestCoopData Request { get; set; }
}
