namespace Pexa.GameServer;

/// <summary>Asks for partners who played in the last days.</summary>
public sealed class DragonNestSuggestRequest
{
    public string? UserId { get; set; }
    public int Amount { get; set; }
    public int LastUpdateDays { get; set; } = 7;
}
