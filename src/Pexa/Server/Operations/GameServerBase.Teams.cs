/*
 * Offers the team operations in two families, told apart by their callbacks. One hands back team
 * records or messages and gives onError a text; its answers pass through the Handle methods, which
 * weigh the status in the body and may reload the team before they call back. The other passes the
 * server's text on and runs onError without an argument, leaving the details to the log.
 * Operations that go through RequireUser act for the stored UserId and send nothing while it is
 * empty. Others take the acting user from an argument or from the record, without a check.
 */
using Newtonsoft.Json.Linq;

namespace Pexa.GameServer;

// The team operations that answer with the game's team record, and whose failures carry the server's message.
public abstract partial class GameServerBase<TUserData>
{
    /// <summary>
    /// Sent with both the suggestions and the search. The search fixes its offset at 0, so it asks
    /// for the first 50 matches and no later page.
    /// </summary>
    private const int TeamsPerPage = 50;
    /// <summary>
    /// What onError receives when there is no user id. The log gets a different line, which
    /// RequireUser builds from the name of the action.
    /// </summary>
    private const string NoUserMessage = "User ID is empty";
    /// <summary>
    /// These are compared with the status inside the body, not with that of the HTTP answer. 202 is
    /// accepted for a join alone, where it leads to a reload just as 200 does.
    /// </summary>
    private const int StatusDone = 200, StatusPending = 202;

    /// <summary>When the server says that the team has not changed, neither callback runs.</summary>
    public void RequestTeamData(string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.GetTeamInfo(teamId, text => HandleTeamDataResponse(text, onSuccess, onError), TeamError(onError));

    /// <summary>
    /// Suggestions are asked for the user given here, while the search below sends the stored
    /// UserId.
    /// </summary>
    public void RequestSuggestTeams(string userId, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        GameClientApi.SuggestTeams(userId, TeamsPerPage, text => HandleTeamListResponse(text, onSuccess, onError), TeamError(onError));

    public void RequestSuggestTeamsWithSearchKey(string searchKey, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        GameClientApi.SearchTeams(searchKey, UserId, TeamsPerPage, offset: 0,
            text => HandleTeamListResponse(text, onSuccess, onError), TeamError(onError));

    /// <summary>Acts as the leader that the record names.</summary>
    public void CreateTeam(TeamDataServer teamData, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        // ActivityLevel is not set here, unlike in the overload that takes the values one by one.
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
        // The team's id travels beside the request, not in it, so the record must carry the id as
        // well as the new values.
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

    /// <summary>
    /// The joining user is the argument, not the stored UserId, and is not checked for being empty.
    /// The overload without a userId does both the other way round.
    /// </summary>
    public void JoinTeam(string userId, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.JoinTeam(teamId, userId, text => HandleJoinResponse(text, teamId, onSuccess, onError), TeamError(onError));

    public void ApproveJoinRequest(string teamId, string requestUserId, Action<string>? onSuccess, Action<string>? onError)
    {
        // RequireUser takes a callback without an argument, so the lambda supplies the message
        // that this family promises to onError.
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

    /// <summary>
    /// The callback types select the overload: Action&lt;string&gt; for onSuccess picks the one
    /// that returns raw text. Passing a bare null for both callbacks would be ambiguous to the
    /// compiler.
    /// </summary>
    public void LeaveTeam(string teamId, Action<TeamLeaveResponse>? onSuccess, Action<string>? onError)
    {
        if (!RequireUser("leave team", () => onError?.Invoke(NoUserMessage))) return;
        // HandleChangeRoleError is used in place of TeamError so that an unreadable failure is
        // logged even when onError is null.
        GameClientApi.LeaveTeam(teamId, UserId, text => HandleLeaveResponse(text, onSuccess, onError), HandleChangeRoleError(onError));
    }

    /// <summary>
    /// Both user ids come from the caller. Promoting and demoting are the same request and differ
    /// just in the role sent.
    /// </summary>
    public void MakeTeamColeader(string teamId, string userId, string targetUserId,
        Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.ChangeRole(teamId, userId, targetUserId, TeamDataServer.CoLeaderRole,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    public void DemoteColeaderRequest(string teamId, string userId, string targetUserId,
        Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.ChangeRole(teamId, userId, targetUserId, TeamDataServer.MemberRole,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    /// <summary>
    /// A kick is answered like a change of role, so the caller receives the reloaded team after
    /// status 200.
    /// </summary>
    public void KickMember(string teamId, string userId, string targetUserId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        GameClientApi.KickMember(teamId, userId, targetUserId,
            text => HandleChangeRoleSuccess(text, teamId, onSuccess, onError), HandleChangeRoleError(onError));

    /// <summary>
    /// The record knows two states, so the result is "Closed" or "Open", the same text that
    /// ToString gives for those TeamType values in the other CreateTeam.
    /// </summary>
    private static string TypeNameOf(TeamDataServer team) => team.isClose ? nameof(TeamType.Closed) : nameof(TeamType.Open);

    // How the answers to team operations are read. Most carry a status of their own in the body.

    private static void HandleTeamResponse(string text, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () => onSuccess?.Invoke(TeamDataServer.ConvertFromServerResponse(ServerJson.Require<TeamInfoResponse>(text))));

    /// <summary>
    /// Used for a plain fetch and for the reload after a role change. The reload after a join goes
    /// straight to HandleTeamResponse and skips the test for an unchanged team.
    /// </summary>
    private static void HandleTeamDataResponse(string text, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        if (ServerJson.IsNotModified(text)) Log.Info("[GameServerBase] RequestTeamData: Not modified.");
        else HandleTeamResponse(text, onSuccess, onError);
    }

    /// <summary>
    /// With a null onSuccess the arguments are not evaluated, so the body is not even read.
    /// Otherwise the list is complete or not delivered at all: one failed conversion ends in
    /// onError.
    /// </summary>
    private static void HandleTeamListResponse(string text, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
            onSuccess?.Invoke(ServerJson.Require<TeamSuggestionResponse>(text).Teams.ConvertAll(TeamDataServer.ConvertFromSuggestReponse)));

    private static void HandleTeamOperationResponse(string text, Action<string>? onSuccess, Action<string>? onError)
    {
        // Three outcomes: an unreadable body is a success with the raw text, status 200 a success
        // with the message, and another status an error with the message.
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onSuccess?.Invoke(text);
        else if (result.StatusCode == StatusDone) onSuccess?.Invoke(result.Message);
        else onError?.Invoke(result.Message);
    }

    /// <summary>After a change of roles the caller gets the team as it now stands.</summary>
    private static void HandleChangeRoleSuccess(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        // The order matters: a body that is no status record is tried as the team itself, a
        // refusal ends here, and just a 200 is worth a second request.
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) HandleTeamResponse(text, onSuccess, onError);
        else if (result.StatusCode != StatusDone) onError?.Invoke(result.Message);
        else GameClientApi.ReloadTeam(teamId, info => HandleTeamDataResponse(info, onSuccess, NotRefreshed), TeamError(NotRefreshed));

        // By now the change itself has succeeded, so the prefix tells the caller that just the
        // reload failed and that the action need not be repeated.
        void NotRefreshed(string message) => onError?.Invoke("Success but failed to refresh: " + message);
    }

    private static void HandleJoinResponse(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
        {
            // For example, 202 reloads the team; a body without either status but with a TeamId is
            // converted directly; a body with neither gives its message, or "Unknown error" if
            // that is null. The reload's callback goes through HandleTeamResponse, which has its
            // own catch, because this one does not cover an answer that arrives after the step has
            // returned.
            var result = GeneralJson.Read<JoinTeamResponseInternal>(text);
            if (result?.StatusCode is StatusDone or StatusPending)
                GameClientApi.ReloadTeam(teamId,
                    info => HandleTeamResponse(info, onSuccess, onError), (_, error) => onError?.Invoke(error));
            else if (GeneralJson.Read<TeamInfoResponse>(text) is { TeamId.Length: > 0 } team)
                onSuccess?.Invoke(TeamDataServer.ConvertFromServerResponse(team));
            else
                onError?.Invoke(result?.Message ?? "Unknown error");
        });

    private static void HandleLeaveResponse(string text, Action<TeamLeaveResponse>? onSuccess, Action<string>? onError)
    {
        // A failure here is ignored on purpose of the flow below: response stays null, and either
        // the status record or the problem text takes its place.
        ServerJson.TryRead<TeamLeaveResponse>(text, out var response, out _);
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out var problem))
        {
            Log.Error("LeaveTeam Deserialization Error: " + problem);
            if (response != null) onSuccess?.Invoke(response);
            else onError?.Invoke(problem);
        }
        else if (result.StatusCode is not (StatusDone or 0)) onError?.Invoke(result.Message);
        else
        {
            response ??= new() { Success = true, Message = result.Message };
            // Either reading of the body can report the deletion, so a true from one is not lost
            // to a false from the other.
            response.IsTeamDeleted |= result.IsDeleted;
            // A body with "success": false keeps false and still reaches onSuccess, so callers
            // must look at Success. Without that key the value becomes true.
            response.Success |= !SaysSuccess(text); // what the body leaves open, the request has told: it has succeeded
            onSuccess?.Invoke(response);
        }
    }

    /// <summary>
    /// Tests whether the key is present in upper or lower case, whatever its value. The parsed
    /// record cannot tell a missing key from an explicit false.
    /// </summary>
    private static bool SaysSuccess(string text) => ServerJson.Require<JObject>(text)
        .TryGetValue(nameof(TeamLeaveResponse.Success), StringComparison.OrdinalIgnoreCase, out _);

    /// <summary>
    /// Null in gives null out, so the request gets no error callback from here when nobody listens.
    /// NotRefreshed is never null, so a failed reload is always read.
    /// </summary>
    private static ErrorCallback? TeamError(Action<string>? onError) => onError == null ? null : HandleChangeRoleError(onError);

    /// <summary>Unlike <see cref="TeamError"/>, this logs an unreadable error even when nobody listens.</summary>
    private static ErrorCallback HandleChangeRoleError(Action<string>? onError) => (_, text) => HandleTeamErrorResponse(text, onError);

    private static void HandleTeamErrorResponse(string text, Action<string>? onError)
    {
        // A readable error reaches the caller without a log line. An unreadable one is logged, and
        // the caller gets the raw text in place of a message.
        if (ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onError?.Invoke(result.Message);
        else Fail(text, () => onError?.Invoke(text));
    }

    private static void CatchInto(Action<string>? onError, Action step)
    {
        // The log gets the full exception with its stack, the caller just the message. The step
        // includes the caller's onSuccess, so an exception thrown there ends here too.
        try { step(); }
        catch (Exception error) { Fail(error.ToString(), () => onError?.Invoke(error.Message)); }
    }

    // The team operations that hand on the server's own answer, and whose failures carry no message.

    public void CreateTeam(string teamName, string motto, int logo, TeamType teamType, ActivityLevel activityLevel,
        int requiredLevel, int requiredCrown, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("create team", onError)) return;
        // The stored player becomes the leader. Both enums are sent as their member names, so
        // renaming a member changes what the server receives.
        var request = new TeamCreateRequest
        {
            TeamName = teamName,
            UserId = UserId,
            Motto = motto,
            Logo = logo,
            TeamType = teamType.ToString(),
            ActivityLevel = activityLevel.ToString(),
            RequiredLevel = requiredLevel,
            RequiredCrown = requiredCrown,
        };
        GameClientApi.CreateTeam(request, onSuccess, Failure("create team", onError));
    }

    public void DeleteTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("delete team", onError)) return;
        GameClientApi.DeleteTeam(teamId, UserId, onSuccess, Failure("delete team", onError));
    }

    /// <summary>When the server says that the team has not changed, neither callback runs.</summary>
    public void GetTeamInfo(string teamId, Action<TeamInfoResponse?>? onSuccess, Action? onError)
    {
        // Built before the request so that the lambda below can share it; it logs an unreadable
        // body and then runs onError.
        var read = ReadAs<TeamInfoResponse>(onSuccess, onError, static problem => "Failed to deserialize team info: " + problem);
        GameClientApi.GetTeamInfo(teamId, text =>
        {
            // Both tests must come before the read: an unchanged team ends in a log line, and a
            // literal null is passed on as a valid answer.
            if (ServerJson.IsNotModified(text)) Log.Info("[GameServerBase] Team info not modified.");
            else if (text.Trim() == "null") onSuccess?.Invoke(null);
            else read(text);
        }, Failure("get team info", onError));
    }

    public void JoinTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("join team", onError)) return;
        // The text goes on unread, so a pending join is not told apart here and no team is
        // reloaded.
        GameClientApi.JoinTeam(teamId, UserId, onSuccess, Failure("join team", onError));
    }

    public void LeaveTeam(string teamId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("leave team", onError)) return;
        GameClientApi.LeaveTeam(teamId, UserId, onSuccess, Failure("leave team", onError));
    }
}
