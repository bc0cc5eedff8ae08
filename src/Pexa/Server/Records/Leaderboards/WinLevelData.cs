namespace Pexa.GameServer;

/// <summary>A won level with the device on which it was played.</summary>
public sealed class WinLevelData
{
    public string? DeviceId { get; set; }
    public string? UserId { get; set; }
    public PlayerInfo PlayerInfo { get; set; } = new();
    public int Score { get; set; }
}
