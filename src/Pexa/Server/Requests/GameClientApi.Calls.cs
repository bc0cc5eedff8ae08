/*
 * Builds and sends the requests of the game server. A method writes its path as an interpolated
 * string, whose values ApiCall escapes one by one, adds query or body, tokens, cooldown and
 * timeout, and ends with Send. Send refuses a path with an empty value, then checks and starts the
 * cooldown, then hands over to SendRequest, so a call can fail before anything goes out. Methods
 * with the same throttle key share its cooldown. An ErrorCallback hears failures only, while a
 * ResultCallback gets the status either way and is sent without a cooldown check.
 */
using System.Net;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// One method for each call of the server: profiles, friends, teams and events.
public static partial class GameClientApi
{
    /// <summary>Seconds for the requests that somebody is waiting for.</summary>
    public const int ShortTimeout = 10;

    private const int MostSuggestions = 100, UsualSuggestions = 50;
    /// <summary>
    /// The message in SearchTeams spells out the 3 of ShortestQuery in its own text, so change both
    /// together.
    /// </summary>
    private const int MostSearchResults = 50, UsualSearchResults = 20, ShortestQuery = 3;

    /// <summary>
    /// The Trusted wrapper makes Escape insert the name unchanged; a plain string would be
    /// percent-escaped. It is built anew at each use, so it follows the current PackageName.
    /// </summary>
    private static ApiCall.Trusted Package => new(PackageName);

    /// <summary>Answers 200 with the profile that the server holds for this record, or 201 with a new identity.</summary>
    public static void FindOrCreateUserData(UserDataBase userData, ResultCallback? onResult) =>
        ApiCall.Post($"/data/{Package}/get-profile/").Json(userData).Send(onResult);

    /// <summary>After a 401 it calls <paramref name="onError"/>, logs in and sends the record once more, without callbacks.</summary>
    public static void PushUserData(string userId, UserDataBase userData, Action<string>? onSuccess, ErrorCallback? onError)
    {
        // Json writes the record to text here, once, so the repeat after a login sends the same
        // state even if userData has changed meanwhile.
        var push = ApiCall.Post($"/data/{Package}/update/{userId}").Json(userData).Authorized().Throttled(PUSH_DATA);
        push.Send(onSuccess, (status, message) =>
        {
            // The caller hears of the 401 even when the repeat later succeeds, so an error here
            // does not prove that the record was not stored.
            onError?.Invoke(status, message);
            if (status == HttpStatusCode.Unauthorized) LoginRequest(userId, Repeat);
        });

        // Has no error callback, so a second 401 starts no further login and the chain ends after
        // one repeat.
        void Repeat()
        {
            Throttler.ResetRequest(PUSH_DATA); // the refused push has started the cooldown
            push.Send(onSuccess: null, onError: null);
        }
    }

    /// <summary>
    /// Shares PUSH_DATA with PushUserData, so either can hold the other up; unlike it, this one
    /// does not log in and repeat after a 401.
    /// </summary>
    public static void ReplaceUserProfileByDeviceId(string userId, UserDataBase userData,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/data/{Package}/replace/{userId}").Json(userData).Authorized().Throttled(PUSH_DATA).Send(onSuccess, onError);

    public static void GetUserProfileByUserId(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/data/{Package}/user-profile/{userId}")
            .Authorized().Throttled(FETCH_PROFILE).Timeout(ShortTimeout).Send(onSuccess, onError);

    /// <summary>
    /// Goes out without tokens and without a cooldown, unlike the lookup by user id.
    /// </summary>
    public static void GetUserProfileByDeviceId(string deviceId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/data/{Package}/user-profile/deviceId/{deviceId}").Timeout(ShortTimeout).Send(onSuccess, onError);

    public static void GetUserProfileByAlias(string alias, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/data/{Package}/user-profile/alias/{alias}").Timeout(ShortTimeout).Send(onSuccess, onError);

    public static void DeleteUserProfileByUserId(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/data/{Package}/user-profile/by-user-id/{userId}").Authorized().Send(onSuccess, onError);

    public static void DeleteUserProfileByDeviceId(string deviceId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/data/{Package}/user-profile/by-device-id/{deviceId}").Authorized().Send(onSuccess, onError);

    public static void GetUserProfileByFacebookId(string fbId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/facebook/{Package}/user-profile/by-fbid/{fbId}").Send(onSuccess, onError);

    /// <summary>
    /// The ids travel in the body, so a null becomes empty text and is sent; the check for empty
    /// path values does not see it.
    /// </summary>
    public static void LinkFacebookWithUserId(string? fbId, string? userId, ResultCallback? onResult) =>
        ApiCall.Post($"/facebook/{Package}/user-profile/link/")
            .Json(new SharedLinkFacebookData { UserId = userId ?? "", FbId = fbId ?? "" }).Authorized().Send(onResult);

    public static void CreateProfileByFacebookId(string fbId, UserDataBase userData, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/facebook/{Package}/create-by-fbid/{fbId}").Json(userData).Send(onSuccess, onError);

    public static void GetUserProfileByAppleId(string appleId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/apple/{Package}/user-profile/by-apple-id/{appleId}").Send(onSuccess, onError);

    public static void LinkAppleWithUserId(string? appleId, string? userId, ResultCallback? onResult) =>
        ApiCall.Post($"/apple/{Package}/user-profile/link/")
            .Json(new SharedLinkAppleData { UserId = userId ?? "", AppleId = appleId ?? "" }).Authorized().Send(onResult);

    public static void CreateProfileByAppleId(string appleId, UserDataBase userData, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/apple/{Package}/create-by-apple-id/{appleId}").Json(userData).Send(onSuccess, onError);

    // Friends, friend requests and what players show each other.

    public static void GetFacebookFriendsList(string fbId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/facebook/{Package}/friends-list/{fbId}").Throttled(FACEBOOK_FRIENDS_LIST).Send(onSuccess, onError);

    /// <summary>
    /// A null list goes out as an empty JSON array. The fbId stands in the body and is not covered
    /// by the check for empty path values.
    /// </summary>
    public static void UpdateFacebookFriendsList(string fbId, List<string>? friendsList,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Put($"/facebook/{Package}/user-profile/friends-list")
            .Json(new SharedFacebookFriendsUpdateData { fbId = fbId, friendsList = friendsList ?? [] })
            .Authorized().Throttled(UPDATE_FRIENDS_LIST).Send(onSuccess, onError);

    /// <summary>
    /// Passes 0, which leaves lastSyncTime out of the query and so asks for the full list; it uses
    /// the SOCIAL_FRIENDS cooldown of GetUserFriendsData.
    /// </summary>
    public static void GetSocialFriends(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        GetUserFriendsData(userId, lastSyncTime: 0, onSuccess, onError);

    /// <summary>With a <paramref name="lastSyncTime"/> above 0 it asks only for changes since then.</summary>
    public static void GetUserFriendsData(string userId, long lastSyncTime, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/friends/{userId}").Query("lastSyncTime", lastSyncTime > 0 ? lastSyncTime : null)
            .Authorized().Throttled(SOCIAL_FRIENDS).Send(onSuccess, onError);

    /// <summary>
    /// The three social-data calls share SOCIAL_DATAS, so asking by user id can hold back a request
    /// by alias.
    /// </summary>
    public static void GetSocialData(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/social-data/{userId}").Authorized().Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    public static void GetSocialDataByUserIds(List<string>? userIds, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/social-data/by-user-ids")
            .Json(userIds ?? []).Authorized().Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    /// <summary>
    /// Sends no tokens, but still counts against the cooldown of the two calls above.
    /// </summary>
    public static void GetSocialDataByAlias(string alias, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/social-data/alias/{alias}").Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    /// <summary>
    /// FRIEND_REQUEST_SEND is one key whoever the recipient is, so requests to two players in quick
    /// succession can be held back.
    /// </summary>
    public static void SendFriendRequest(string fromUserId, string toUserId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/friend-request/send")
            .Json(new SharedSendFriendRequestData { fromUserId = fromUserId, toUserId = toUserId })
            .Authorized().Throttled(FRIEND_REQUEST_SEND).Send(onSuccess, onError);

    public static void AcceptFriendRequest(string requestId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/friend-request/accept")
            .Json(new SharedAcceptFriendRequestData { requestId = requestId, userId = userId }).Authorized().Send(onSuccess, onError);

    /// <summary>
    /// A null userId drops the parameter from the query, while an empty requestId is refused, since
    /// it is a path segment.
    /// </summary>
    public static void CancelFriendRequest(string requestId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/social/{Package}/friend-request/{requestId}").Query("userId", userId).Authorized().Send(onSuccess, onError);

    public static void RemoveFriend(string friendId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/social/{Package}/friend/{friendId}").Query("userId", userId).Authorized().Send(onSuccess, onError);

    // Founding, finding, joining and managing teams.

    public static void CreateTeam(TeamCreateRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/create").Json(request).Authorized().Throttled(TEAM_CREATE).Send(onSuccess, onError);

    /// <summary>
    /// Shares TEAM_INFO with GetMemberList, so either can hold the other up. After a change to the
    /// team use ReloadTeam, which this cooldown does not stop.
    /// </summary>
    public static void GetTeamInfo(string teamId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/info/{teamId}").Authorized().Throttled(TEAM_INFO).Send(onSuccess, onError);

    /// <summary>Loads a team again after a change to it, however lately it was asked for.</summary>
    internal static void ReloadTeam(string teamId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/info/{teamId}").Authorized().Send(onSuccess, onError);

    /// <summary>
    /// With team t1 and user u1 the address ends in join/t1?userId=u1; the POST has no body.
    /// </summary>
    public static void JoinTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/join/{teamId}").Query("userId", userId).Authorized().Throttled(TEAM_JOIN).Send(onSuccess, onError);

    /// <summary>
    /// TEAM_MANAGEMENT is shared by leaving, deleting, approving, rejecting, kicking and changing a
    /// role, so the second of two such calls in quick succession can be stopped.
    /// </summary>
    public static void LeaveTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/leave/{teamId}")
            .Json(new TeamLeaveRequest { UserId = userId }).Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void DeleteTeam(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/team/{Package}/delete/{teamId}").Query("userId", userId)
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    /// <summary>
    /// Has a throttle key of its own, so an edit does not hold up the TEAM_MANAGEMENT calls.
    /// </summary>
    public static void EditTeam(string teamId, TeamEditRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Put($"/team/{Package}/edit/{teamId}").Json(request).Authorized().Throttled(TEAM_EDIT).Send(onSuccess, onError);

    public static void SuggestTeams(string userId, int limit, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/suggest").Query("userId", userId).Query("limit", Limit(limit, UsualSuggestions, MostSuggestions))
            .Authorized().Throttled(TEAM_SUGGEST).Send(onSuccess, onError);

    /// <summary>A query of fewer than three characters fails with 400 and starts no cooldown.</summary>
    public static void SearchTeams(string? query, string userId, int limit, int offset, Action<string>? onSuccess, ErrorCallback? onError)
    {
        // Looks at the cooldown first, so a caller in a hurry hears of that rather than of a short
        // query. Nothing is recorded here; Send checks again and starts it.
        if (!PassesThrottle(TEAM_SEARCH, onError)) return;
        // Blanks at the ends do not count: " ab " has length 2 and is refused. Null gives 0.
        var length = query?.Trim().Length ?? 0;
        if (length < ShortestQuery)
        {
            onError?.Invoke(HttpStatusCode.BadRequest, length == 0 ? "Query không được để trống" : "Query phải có ít nhất 3 ký tự");
            return;
        }
        // A limit of 0 becomes 20 and 80 becomes 50; a negative offset becomes 0. Query values are
        // escaped, so "a&b" goes out as a%26b.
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
    /// The targetUserId is the member to remove. Because of the shared cooldown, kicking several
    /// members in a row can need a wait between them.
    /// </summary>
    public static void KickMember(string teamId, string userId, string targetUserId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/team/{Package}/team/{teamId}/kick")
            .Json(new TeamKickMemberRequest { UserId = userId, TargetUserId = targetUserId })
            .Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);

    public static void ChangeRole(string teamId, string userId, string targetUserId, string newRole,
        Action<string>? onSuccess, ErrorCallback? onError)
    {
        // Checked here as well as in Send, so that a request held back by the cooldown is neither
        // written nor logged.
        if (!PassesThrottle(TEAM_MANAGEMENT, onError)) return;
        var body = GeneralJson.Write(new TeamChangeRoleRequest { UserId = userId, TargetUserId = targetUserId, NewRole = newRole });
        Log.Info("[API] ChangeRole Request Body: " + body);
        // Body takes the text already written, so the log shows exactly what is sent; Json would
        // serialise it again as a quoted string.
        ApiCall.Post($"/team/{Package}/{teamId}/change-role").Body(body).Authorized().Throttled(TEAM_MANAGEMENT).Send(onSuccess, onError);
    }

    public static void GetMemberList(string teamId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/team/{Package}/team/{teamId}/members").Query("userId", userId)
            .Authorized().Throttled(TEAM_INFO).Send(onSuccess, onError);

    /// <summary>
    /// With usual 20 and most 50, a wish of -1 gives 20, 7 gives 7 and 80 gives 50.
    /// </summary>
    private static int Limit(int wanted, int usual, int most) => wanted < 1 ? usual : Math.Min(wanted, most);

    // Leaderboards, collection cards, gift codes and the dragon nest.

    public static void WinLevel(WinLevelRequest levelData, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/data/{Package}/win-level")
            .Json(levelData).Authorized().Throttled(WIN_LEVEL).Timeout(ShortTimeout).Send(onSuccess, onError);

    /// <summary>
    /// The packageName comes from the caller and not from Package, so it is escaped, and refused
    /// when empty. An empty country counts as null and adds no parameter.
    /// </summary>
    public static void GetGlobalLeaderboards(string packageName, string? country, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/leaderboard/{packageName}/global-leaderboards").Query("country", country is "" ? null : country)
            .Throttled(LEADERBOARD).Send(onSuccess, onError);

    /// <summary>
    /// Sending, fetching and claiming cards have a throttle key each, so a claim can follow a fetch
    /// at once.
    /// </summary>
    public static void SendCardCollection(SendCardCollectionRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/collection/{Package}/send-card")
            .Json(request).Authorized().Throttled(CARD_COLLECTION_SEND).Send(onSuccess, onError);

    /// <summary>
    /// False leaves the parameter out. The literal "true" is used because a bool would be written
    /// as "True".
    /// </summary>
    public static void GetReceivedCollections(string userId, bool includeClaimedCollections,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/collection/{Package}/get-collections/{userId}")
            .Query("includeClaimedCollections", includeClaimedCollections ? "true" : null)
            .Authorized().Throttled(CARD_COLLECTION_GET).Send(onSuccess, onError);

    public static void ClaimCardCollection(ClaimCardCollectionRequest request, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/collection/{Package}/claim-card")
            .Json(request).Authorized().Throttled(CARD_COLLECTION_CLAIM).Send(onSuccess, onError);

    /// <summary>
    /// The code is put in capitals, abc becoming ABC, and must not be null, as ToUpper runs before
    /// the path check. The route has no package in it.
    /// </summary>
    public static void ValidateGiftCode(string code, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/giftcode/validate/{code.ToUpper()}").Send(onSuccess, onError);

    /// <summary>
    /// The ResultCallback form of Send lets the caller tell the statuses apart itself; neither
    /// tokens nor a cooldown are involved.
    /// </summary>
    public static void RedeemGiftCode(GiftCodeRedeemRequest request, ResultCallback? onResult) =>
        ApiCall.Post($"/giftcode/redeem").Json(request).Send(onResult);

    /// <summary>
    /// DragonNestCall builds a POST with an empty path, which passes Send because only null is
    /// refused there. So the body is what tells this request from its siblings.
    /// </summary>
    public static void GetDragonNestSuggestUsers(DragonNestSuggestRequest data, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(data).Throttled(DRAGON_NEST_SUGGEST).Send(onSuccess, onError);

    /// <summary>The body is the bare id, not JSON.</summary>
    public static void GetReceivedDragonNestCoopRequests(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Body(userId).Throttled(DRAGON_NEST_RECEIVE_REQUEST).Send(onSuccess, onError);

    public static void SendRequestCoopDragonNest(DragonNestCoopRequest data, Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(data).Send(onSuccess, onError);

    public static void AcceptRequestCoopDragonNest(DragonNestAcceptCoopRequest request,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(request).Send(onSuccess, onError);

    public static void RejectRequestCoopDragonNest(DragonNestRejectCoopRequest request,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        DragonNestCall().Json(request).Send(onSuccess, onError);

    /// <summary>The dragon nest has no routes of its own: its requests go to the base address.</summary>
    private static ApiCall DragonNestCall() => new ApiCall("POST", path: "").Authorized();
}
