namespace Pexa.GameServer;

/// <summary>The invitations that this player received.</summary>
public sealed class DragonNestRequestCoopResponse
{
    public int TotalRequest { get; set; }
    public DragonNestRequestCoopData[]? CoopUsers { get; set; }
}
