/*
 * Describes one team member by role, level, crowns and helps, starting as a plain member of level
 * 1.
 */
namespace Pexa.GameServer;

/// <summary>A team member with their achievements.</summary>
public sealed class TeamMember
{
    public string MemberId { get; set; } = "";
    public string Name { get; set; } = "";
    public string Role { get; set; } = "Member";
    public int Level { get; set; } = 1;
    public int Crowns { get; set; }
    public int Helps { get; set; }
    public DateTime JoinDate { get; set; }
}
