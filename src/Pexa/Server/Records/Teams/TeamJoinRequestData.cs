namespace Pexa.GameServer;

/// <summary>A player who waits to be let into a team.</summary>
public sealed class TeamJoinRequestData
{
    public string UserId { get; set; } = "";
    public string UserName { get; set; } = "";
    public int Level { get; set; }
    public int Crown { get; set; }
    public DateTime RequestedAt { get; set; }
    public int Avatar { get; set; }
}
