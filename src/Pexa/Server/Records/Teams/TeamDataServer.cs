/*
 * Brings the server's two shapes of a team, the full answer and the suggestion, into one struct
 * for the game. Each converter first lets WithPeople sort the member rows by role, then fills in
 * the rest through a with expression. TotalMemberCount afterwards works out the size from what the
 * converter has filled in.
 */
namespace Pexa.GameServer;

/// <summary>A team as the game sees it, whichever answer it came from.</summary>
public struct TeamDataServer
{
    internal const string CoLeaderRole = "Co-Leader", MemberRole = "Member";

    public string id;
    public string name;
    public string description;
    public int logoId;
    public string leaderId;
    public string[]? coLeaders;
    /// <summary>The plain members: neither the leader nor the co-leaders.</summary>
    public string[]? members;
    /// <summary>
    /// The server counts in long; larger values stop at int.MaxValue, so 3000000000 becomes
    /// 2147483647.
    /// </summary>
    public int teamScore;
    public EServerTeamActivity activity;
    public int requireLevel;
    /// <summary>The crowns that are needed to join.</summary>
    public int royalScoreRequire;
    public bool isClose;
    /// <summary>Only suggestions and search results fill this; read <see cref="TotalMemberCount"/>.</summary>
    public int totalMember;
    public bool isPendingRequest;
    public List<TeamMemberData> DetailedMembers;
    public List<TeamJoinRequestData> JoinRequests;

    /// <summary>
    /// With a leader it counts people: 5 members and 2 co-leaders give 1 + 5 + 2 = 8. Without one
    /// it falls back on totalMember. The null checks serve a default struct, whose arrays are null.
    /// </summary>
    public readonly int TotalMemberCount =>
        string.IsNullOrEmpty(leaderId) ? totalMember : 1 + (members?.Length ?? 0) + (coLeaders?.Length ?? 0);

    public static TeamDataServer ConvertFromServerResponse(TeamInfoResponse team) => WithPeople(team.Members, team.JoinRequests) with
    {
        id = team.TeamId,
        name = team.Name,
        description = team.Motto,
        logoId = team.Logo,
        leaderId = team.LeaderId,
        teamScore = int.CreateSaturating(team.TeamScore),
        activity = team.ActivityLevel == ActivityLevel.High ? EServerTeamActivity.High : EServerTeamActivity.Medium,
        requireLevel = team.RequiredLevel,
        royalScoreRequire = team.RequiredCrown,
        isClose = team.TeamType == TeamType.Closed,
        isPendingRequest = team.IsPending,
    };

    /// <summary>
    /// isPendingRequest stays false here, since a suggestion has no such value.
    /// </summary>
    public static TeamDataServer ConvertFromSuggestReponse(SuggestedTeamData team) => WithPeople(team.Members, team.JoinRequests) with
    {
        id = team.TeamId,
        name = team.TeamName,
        description = team.Motto,
        logoId = team.Logo,
        leaderId = team.LeaderId,
        teamScore = int.CreateSaturating(team.TeamScore),
        activity = team.ActivityLevel == nameof(ActivityLevel.High) ? EServerTeamActivity.High : EServerTeamActivity.Medium,
        requireLevel = team.RequiredLevel,
        royalScoreRequire = team.RequiredCrown,
        isClose = team.TeamType == nameof(TeamType.Closed),
        totalMember = team.MemberCount,
    };

    /// <summary>
    /// Rows with any other role enter neither array but stay in DetailedMembers, which is the list
    /// passed in and not a copy.
    /// </summary>
    private static TeamDataServer WithPeople(List<TeamMemberData>? rows, List<TeamJoinRequestData>? joinRequests)
    {
        rows ??= [];
        return new()
        {
            coLeaders = [.. rows.Where(static row => row.Role is CoLeaderRole or "CoLeader").Select(static row => row.MemberId)],
            members = [.. rows.Where(static row => row.Role == MemberRole).Select(static row => row.MemberId)],
            DetailedMembers = rows,
            JoinRequests = joinRequests ?? [],
        };
    }
}

/// <summary>The two classes of team activity that a game shows.</summary>
public enum EServerTeamActivity { Medium, High }
