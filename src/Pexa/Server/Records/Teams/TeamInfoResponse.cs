/*
 * Receives the full answer about one team, which TeamDataServer.ConvertFromServerResponse turns
 * into the form that the game uses.
 */
namespace Pexa.GameServer;

/// <summary>Everything that the server tells about one team.</summary>
public sealed class TeamInfoResponse
{
    public string TeamId { get; set; } = "";
    public string Name { get; set; } = "";
    public string LeaderId { get; set; } = "";
    public DateTime CreatedAt { get; set; }
    public DateTime UpdatedAt { get; set; }
    public long lastUpdate { get; set; }
    public int MaxMembers { get; set; } = 15;
    public string Motto { get; set; } = "";
    /// <summary>
    /// Starts at -1, so a missing logo is not taken for logo 0.
    /// </summary>
    public int Logo { get; set; } = -1;
    public long TeamScore { get; set; }
    public ActivityLevel ActivityLevel { get; set; }
    public int RequiredLevel { get; set; }
    public int RequiredCrown { get; set; }
    public TeamType TeamType { get; set; }
    public bool IsPending { get; set; }
    public List<TeamJoinRequestData>? JoinRequests { get; set; } = [];
    /// <summary>
    /// The converter does not copy this; TeamDataServer counts the leader and the sorted members
    /// instead.
    /// </summary>
    public int MemberCount { get; set; }
    public int ActiveMemberCount { get; set; }
    public List<TeamMemberData>? Members { get; set; } = [];
}
