namespace Pexa.GameServer;

/// <summary>An invitation that this player received.</summary>
public record struct DragonNestRequestCoopData
{
    public string? RequestId { get; set; }
    public string? CoopUserId { get; set; }
    public int DragonId { get; set; }
}
