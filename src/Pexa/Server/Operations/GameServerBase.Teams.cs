namespace Pexa.GameServer;

// The team operations that answer with the game's team record, and whose failures carry the server's message.
public abstract partial class GameServerBase<TUserData>
{
    private const int TeamsPerPage = 50;
    private const string NoUserMessage = "User ID is empty";

    /// <summary>When the server says that the team has not changed, neither callback runs.</summary>
    public void RequestTeamData(string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.GetTeamInfo(teamId, text => HandleTeamDataResponse(text, onSuccess, onError), TeamError(onError));

    public void RequestSuggestTeams(string userId, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        GameClientApi.SuggestTeams(userId, TeamsPerPage, text => HandleTeamListResponse(text, onSuccess, onError), TeamError(onError));

    public void RequestSuggestTeamsWithSearchKey(string searchKey, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        GameClientApi.SearchTeams(searchKey, UserId, TeamsPerPage, offset: 0,
            text => HandleTeamListResponse(text, onSuccess, onError), TeamError(onError));

    /// <summary>Acts as the leader that the record names.</summary>
    public void CreateTeam(TeamDataServer teamData, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        var request = new TeamCreateRequest
        {
            TeamName = teamData.name,
            UserId = teamData.leaderId,
            Motto = teamData.description,
            Logo = teamData.logoId,
            TeamType = TypeNameOf(teamData),
            RequiredLevel = teamData.requireLevel,
            RequiredCrown = teamData.royalScoreRequire,
        };
        GameClientApi.CreateTeam(request, text => HandleTeamResponse(text, onSuccess, onError), TeamError(onError));
    }

    /// <summary>Acts as the leader that the record names.</summary>
    public void EditTeam(TeamDataServer teamData, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        var request = new TeamEditRequest
        {
            UserId = teamData.leaderId,
            TeamName = teamData.name,
            Motto = teamData.description,
            Logo = teamData.logoId,
            TeamType = TypeNameOf(teamData),
            RequiredLevel = teamData.requireLevel,
            RequiredCrown = teamData.royalScoreRequire,
        };
        GameClientApi.EditTeam(teamData.id, request, text => HandleTeamResponse(text, onSuccess, onError), TeamError(onError));
    }

    public void JoinTeam(string userId, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.JoinTeam(teamId, userId, text => HandleJoinResponse(text, teamId, onSuccess, onError), TeamError(onError));

    public void ApproveJoinRequest(string teamId, string requestUserId, Action<string>? onSuccess, Action<string>? onError)
    {
        if (!RequireUser("Approve Request", () => onError?.Invoke(NoUserMessage))) return;
        GameClientApi.ApproveJoinRequest(teamId, UserId, requestUserId,
            text => HandleTeamOperationResponse(text, onSuccess, onError), TeamError(onError));
    }

    public void RejectJoinRequest(string teamId, string requestUserId, Action<string>? onSuccess, Action<string>? onError)
    {
        if (!RequireUser("Reject Request", () => onError?.Invoke(NoUserMessage))) return;
        GameClientApi.RejectJoinRequest(teamId, UserId, requestUserId,
            text => HandleTeamOperationResponse(text, onSuccess, onError), TeamError(onError));
    }

    public void LeaveTeam(string teamId, Action<TeamLeaveResponse>? onSuccess, Action<string>? onError)
    {
        if (!RequireUser("leave team", () => onError?.Invoke(NoUserMessage))) return;
        GameClientApi.LeaveTeam(teamId, UserId,
            text => HandleLeaveResponse(text, onSuccess, onError), (_, text) => HandleTeamErrorResponse(text, onError));
    }

    public void MakeTeamColeader(string teamId, string userId, string targetUserId,
        Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.ChangeRole(teamId, userId, targetUserId, TeamDataServer.CoLeaderRole,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    public void DemoteColeaderRequest(string teamId, string userId, string targetUserId,
        Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.ChangeRole(teamId, userId, targetUserId, TeamDataServer.MemberRole,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    public void KickMember(string teamId, string userId, string targetUserId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.KickMember(teamId, userId, targetUserId,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    private static string TypeNameOf(TeamDataServer team) => team.isClose ? nameof(TeamType.Closed) : nameof(TeamType.Open);
}
