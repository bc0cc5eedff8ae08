/*
 * Turns team operations into HTTP calls to the game server. Each method puts its arguments into a
 * path, a query or a JSON body, adds authorisation and hands the finished ApiCall to Send together
 * with the caller's callbacks. The key given to Throttled picks the cooldown, and operations that
 * name the same key share one. ReloadTeam names no key, so a refresh after a change is not held
 * back by an earlier GetTeamInfo. SearchTeams and ChangeRole also ask PassesThrottle first,
 * because they do work of their own before the call is built.
 */
using System.Net;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Founding, finding, joining and managing teams.
public static partial class GameClientApi
{
    private const int MostSuggestions = 100, UsualSuggestions = 50;
    /// <summary>
    /// The error text in SearchTeams spells out the 3 of ShortestQuery, so the two have to change
    /// together.
    /// </summary>
    private const int MostSearchResults = 50, UsualSearchResults = 20, ShortestQuery = 3;

    public static void CreateTeam(TeamCreateRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/create").Json(request).Authorized().Throttled(TEAM_CREATE).Send(onSuccess, onError);

    /// <summary>
    /// Shares TEAM_INFO with GetMemberList, so loading a team also holds back a member list asked
    /// for within the same cooldown.
    /// </summary>
    public static void GetTeamInfo(string teamId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/info/{teamId}").Authorized().Throttled(TEAM_INFO).Send(onSuccess, onError);

    /// <summary>Loads a team again after a change to it, however lately it was asked for.</summary>
    internal static void ReloadTeam(string teamId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/info/{teamId}").Authorized().Send(onSuccess, onError);

    public static void JoinTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/join/{teamId}").Query("userId", userId).Authorized().Throttled(TEAM_JOIN).Send(onSuccess, onError);

    /// <summary>
    /// Leaving, deleting, approving, rejecting, kicking and changing a role all use
    /// TEAM_MANAGEMENT. With a cooldown of 3 seconds, a kick recorded one second ago leaves any of
    /// them 2 seconds to wait.
    /// </summary>
    public static void LeaveTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/leave/{teamId}")
            .Json(new TeamLeaveRequest { UserId = userId }).Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void DeleteTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/team/{Package}/delete/{teamId}").Query("userId", userId)
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void EditTeam(string teamId, TeamEditRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Put($"/team/{Package}/edit/{teamId}").Json(request).Authorized().Throttled(TEAM_EDIT).Send(onSuccess, onError);

    /// <summary>
    /// A limit of 0 asks for 50 teams, 70 stays 70, and 250 is cut to 100.
    /// </summary>
    public static void SuggestTeams(string userId, int limit, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/suggest").Query("userId", userId).Query("limit", Limit(limit, UsualSuggestions, MostSuggestions))
            .Authorized().Throttled(TEAM_SUGGEST).Send(onSuccess, onError);

    /// <summary>A query of fewer than three characters fails with 400 and starts no cooldown.</summary>
    public static void SearchTeams(string? query, string userId, int limit, int offset, Action<string>? onSuccess, ErrorCallback? onError)
    {
        // Asked before the query is looked at, so during a cooldown even a short query gets 429
        // and not 400. The check only reads the cooldown, so the early return below leaves it
        // unstarted.
        if (!PassesThrottle(TEAM_SEARCH, onError)) return;
        // Null counts as length 0, and outer blanks do not count: " ab " has length 2 and is
        // refused. Only this check trims; the request carries the query as the caller gave it.
        var length = query?.Trim().Length ?? 0;
        if (length < ShortestQuery)
        {
            onError?.Invoke(HttpStatusCode.BadRequest, length == 0 ? "Query không được để trống" : "Query phải có ít nhất 3 ký tự");
            return;
        }
        // A limit of 0 becomes 20 and 80 becomes 50; a negative offset becomes 0.
        ApiCall.Get($"/team/{Package}/search").Query("query", query).Query("userId", userId)
            .Query("limit", Limit(limit, UsualSearchResults, MostSearchResults)).Query("offset", Math.Max(0, offset))
            .Authorized().Throttled(TEAM_SEARCH).Send(onSuccess, onError);
    }

    public static void ApproveJoinRequest(string teamId, string userId, string requestUserId,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/team/{teamId}/approve-join")
            .Json(new TeamApproveJoinRequest { UserId = userId, RequestUserId = requestUserId })
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void RejectJoinRequest(string teamId, string userId, string requestUserId,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/team/{teamId}/reject-join")
            .Json(new TeamRejectJoinRequest { UserId = userId, RequestUserId = requestUserId })
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    /// <summary>
    /// The acting user comes before the one being removed. Both are plain strings, so the compiler
    /// does not notice if a caller swaps them.
    /// </summary>
    public static void KickMember(string teamId, string userId, string targetUserId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/team/{teamId}/kick")
            .Json(new TeamKickMemberRequest { UserId = userId, TargetUserId = targetUserId })
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void ChangeRole(string teamId, string userId, string targetUserId, string newRole,
        Action<string>? onSuccess, ErrorCallback? onError)
    {
        // Refuses before the body is written and logged, so the log shows no body for a change
        // that the cooldown stopped here.
        if (!PassesThrottle(TEAM_MANAGEMENT, onError)) return;
        // Serialised here and passed on through Body, so the logged text is the very text given to
        // the request.
        var body = GeneralJson.Write(new TeamChangeRoleRequest { UserId = userId, TargetUserId = targetUserId, NewRole = newRole });
        Log.Info("[API] ChangeRole Request Body: " + body);
        ApiCall.Post($"/team/{Package}/{teamId}/change-role").Body(body).Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);
    }

    public static void GetMemberList(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/team/{teamId}/members").Query("userId", userId)
            .Authorized().Throttled(TEAM_INFO).Send(onSuccess, onError);

    /// <summary>
    /// Anything below 1 means that the caller has no preference and gets the usual number; larger
    /// wishes are capped at the maximum.
    /// </summary>
    private static int Limit(int wanted, int usual, int most) => wanted < 1 ? usual : Math.Min(wanted, most);
}
