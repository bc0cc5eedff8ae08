/*
 * Turns the body of a team answer into a call to the caller's success or error callback. Where a
 * body carries a status of its own, that status decides which callback runs, even though the
 * request itself went through. A role change with status 200, and a join with 200 or 202, reload
 * the team first, so the caller then waits for a second answer. TeamError and
 * HandleChangeRoleError build the callbacks for failed requests. The methods are static and keep
 * nothing between calls.
 */
using Newtonsoft.Json.Linq;

namespace Pexa.GameServer;

// How the answers to team operations are read. Most carry a status of their own in the body.
public abstract partial class GameServerBase<TUserData>
{
    /// <summary>
    /// A join accepts both values; the other status checks here do not accept 202.
    /// </summary>
    private const int StatusDone = 200, StatusPending = 202;

    private static void HandleTeamResponse(string text, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () => onSuccess?.Invoke(TeamDataServer.ConvertFromServerResponse(ServerJson.Require<TeamInfoResponse>(text))));

    private static void HandleTeamDataResponse(string text, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        if (ServerJson.IsNotModified(text)) Log.Info("[GameServerBase] RequestTeamData: Not modified.");
        else HandleTeamResponse(text, onSuccess, onError);
    }

    /// <summary>
    /// The whole list is converted before onSuccess runs, so one team that fails to convert sends
    /// the call to onError.
    /// </summary>
    private static void HandleTeamListResponse(string text, Action<List<TeamDataServer>>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
            onSuccess?.Invoke(ServerJson.Require<TeamSuggestionResponse>(text).Teams.ConvertAll(TeamDataServer.ConvertFromSuggestReponse)));

    /// <summary>
    /// A body that cannot be read as a status record counts as success, and its text is handed on
    /// unchanged.
    /// </summary>
    private static void HandleTeamOperationResponse(string text, Action<string>? onSuccess, Action<string>? onError)
    {
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onSuccess?.Invoke(text);
        else if (result.StatusCode == StatusDone) onSuccess?.Invoke(result.Message);
        else onError?.Invoke(result.Message);
    }

    /// <summary>After a change of roles the caller gets the team as it now stands.</summary>
    private static void HandleChangeRoleSuccess(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError)
    {
        // A body that cannot be read as a status record is tried as the team itself, which saves
        // the reload.
        if (!ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) HandleTeamResponse(text, onSuccess, onError);
        else if (result.StatusCode != StatusDone) onError?.Invoke(result.Message);
        else GameClientApi.ReloadTeam(teamId, info => HandleTeamDataResponse(info, onSuccess, NotRefreshed), TeamError(NotRefreshed));

        void NotRefreshed(string message) => onError?.Invoke("Success but failed to refresh: " + message);
    }

    private static void HandleJoinResponse(string text, string teamId, Action<TeamDataServer>? onSuccess, Action<string>? onError) =>
        CatchInto(onError, () =>
        {
            // The same text is read in two shapes: first for a status, then, if that is neither
            // 200 nor 202, as a team, which counts if its TeamId is not empty.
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
        ServerJson.TryRead<TeamLeaveResponse>(text, out var response, out _);
        // Status 0 passes like 200. If this read fails, a readable leave record still reaches
        // onSuccess, after the log line.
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
            response.IsTeamDeleted |= result.IsDeleted;
            response.Success |= !SaysSuccess(text); // what the body leaves open, the request has told: it has succeeded
            onSuccess?.Invoke(response);
        }
    }

    /// <summary>
    /// Looks for the key, not its value: an explicit false counts as said, so HandleLeaveResponse
    /// leaves it false.
    /// </summary>
    private static bool SaysSuccess(string text) => ServerJson.Require<JObject>(text)
        .TryGetValue(nameof(TeamLeaveResponse.Success), StringComparison.OrdinalIgnoreCase, out _);

    private static ErrorCallback? TeamError(Action<string>? onError) => onError == null ? null : HandleChangeRoleError(onError);

    /// <summary>Unlike <see cref="TeamError"/>, this logs an unreadable error even when nobody listens.</summary>
    private static ErrorCallback HandleChangeRoleError(Action<string>? onError) => (_, text) => HandleTeamErrorResponse(text, onError);

    private static void HandleTeamErrorResponse(string text, Action<string>? onError)
    {
        // A readable error passes on its message without a log line; otherwise the raw text is
        // both logged and passed on.
        if (ServerJson.TryRead<TeamOperationResponse>(text, out var result, out _)) onError?.Invoke(result.Message);
        else Fail(text, () => onError?.Invoke(text));
    }

    private static void CatchInto(Action<string>? onError, Action step)
    {
        try { step(); }
        catch (Exception error) { Fail(error.ToString(), () => onError?.Invoke(error.Message)); }
    }
}
