namespace Pexa.GameServer;

/// <summary>What came of leaving a team.</summary>
public sealed class TeamLeaveResponse
{
    public bool Success { get; set; }
    public string? Message { get; set; }
    public bool IsTeamDeleted { get; set; }
}
