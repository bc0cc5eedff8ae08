namespace Pexa.GameServer;

// How the answers to team operations are read. Most carry a status of their own in the body.
public abstract partial class GameServerBase<TUserData>
{
    private const int StatusDone = 200, StatusPending = 202;

    private static void HandleTeamResponse(string text, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () => onSuccess?.Invoke(TeamDataServer.ConvertFromServerResponse(ServerJson.Require<TeamInfoResponse>(text))));

    private static void HandleTeamListResponse(string text, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
            onSuccess?.Invoke(ServerJson.Require<TeamSuggestionResponse>(text).Teams.ConvertAll(TeamDataServer.ConvertFromSuggestReponse)));

    private static void HandleTeamOperationResponse(string text, Action<string>? onSuccess, Action<string>? onError)
    {
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onSuccess?.Invoke(text);
        else if (result.StatusCode == StatusDone) onSuccess?.Invoke(result.Message);
        else onError?.Invoke(result.Message);
    }

    /// <summary>After a change of roles the caller gets the team as it now stands.</summary>
    private void HandleChangeRoleSuccess(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) HandleTeamResponse(text, onSuccess, onError);
        else if (result.StatusCode != StatusDone) onError?.Invoke(result.Message);
        else RequestTeamData(teamId, onSuccess, message => onError?.Invoke("Success but failed to refresh: " + message));
    }

    private static void HandleJoinResponse(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
        {
            var result = GeneralJson.Read<JoinTeamResponseInternal>(text);
            if (result?.StatusCode is StatusDone or StatusPending)
                GameClientApi.GetTeamInfo(teamId,
                    info => HandleTeamResponse(info, onSuccess, onError), (_, error) => onError?.Invoke(error));
            else if (GeneralJson.Read<TeamInfoResponse>(text) is { TeamId.Length: > 0 } team)
                onSuccess?.Invoke(TeamDataServer.ConvertFromServerResponse(team));
            else
                onError?.Invoke(result?.Message ?? "Unknown error");
        });

    private static void HandleLeaveResponse(string text, Action<TeamLeaveResponse>? onSuccess, Action<string>? onError)
    {
        if (ServerJson.TryRead<TeamOperationResponse>(text, out var result, out var problem))
        {
            // A body without a status of its own leaves it to the request, which has succeeded.
            if (result.StatusCode is StatusDone or 0) onSuccess?.Invoke(new() { Success = true, IsTeamDeleted = result.IsDeleted });
            else onError?.Invoke(result.Message);
            return;
        }
        Log.Error("LeaveTeam Deserialization Error: " + problem);
        if (ServerJson.TryRead<TeamLeaveResponse>(text, out var response, out _)) onSuccess?.Invoke(response);
        else onError?.Invoke(problem);
    }

    private static ErrorCallback? TeamError(Action<string>? onError) => onError == null ? null : HandleChangeRoleError(onError);

    /// <summary>Unlike <see cref="TeamError"/>, this logs an unreadable error even when nobody listens.</summary>
    private static ErrorCallback HandleChangeRoleError(Action<string>? onError) => (_, text) => HandleTeamErrorResponse(text, onError);

    private static void HandleTeamErrorResponse(string text, Action<string>? onError)
    {
        if (ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onError?.Invoke(result.Message);
        else Fail(text, () => onError?.Invoke(text));
    }

    private static void CatchInto(Action<string>? onError, Action step)
    {
        try { step(); }
        catch (Exception error) { Fail(error.ToString(), () => onError?.Invoke(error.Message)); }
    }
}
