using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Friends, friend requests and what players show each other.
public static partial class GameClientApi
{
    public static void GetFacebookFriendsList(string fbId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/facebook/{Package}/friends-list/{fbId}").Throttled(FACEBOOK_FRIENDS_LIST).Send(onSuccess, onError);

    public static void UpdateFacebookFriendsList(string fbId, List<string>? friendsList,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Put($"/facebook/{Package}/user-profile/friends-list")
            .Json(new SharedFacebookFriendsUpdateData { fbId = fbId, friendsList = friendsList ?? [] })
            .Authorized().Throttled(UPDATE_FRIENDS_LIST).Send(onSuccess, onError);

    public static void GetSocialFriends(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        GetUserFriendsData(userId, lastSyncTime: 0, onSuccess, onError);

    /// <summary>With a <paramref name="lastSyncTime"/> above 0 it asks only for changes since then.</summary>
    public static void GetUserFriendsData(string userId, long lastSyncTime, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/friends/{userId}").Query("lastSyncTime", lastSyncTime > 0 ? lastSyncTime : null)
            .Authorized().Throttled(SOCIAL_FRIENDS).Send(onSuccess, onError);

    public static void GetSocialData(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/social-data/{userId}").Authorized().Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    public static void GetSocialDataByUserIds(List<string>? userIds, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/social-data/by-user-ids")
            .Json(userIds ?? []).Authorized().Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    public static void GetSocialDataByAlias(string alias, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/social/{Package}/social-data/alias/{alias}").Throttled(SOCIAL_DATAS).Send(onSuccess, onError);

    public static void SendFriendRequest(string fromUserId, string toUserId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/friend-request/send")
            .Json(new SharedSendFriendRequestData { fromUserId = fromUserId, toUserId = toUserId })
            .Authorized().Throttled(FRIEND_REQUEST_SEND).Send(onSuccess, onError);

    public static void AcceptFriendRequest(string requestId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/social/{Package}/friend-request/accept")
            .Json(new SharedAcceptFriendRequestData { requestId = requestId, userId = userId }).Authorized().Send(onSuccess, onError);

    public static void CancelFriendRequest(string requestId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/social/{Package}/friend-request/{requestId}").Query("userId", userId).Authorized().Send(onSuccess, onError);

    public static void RemoveFriend(string friendId, string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Delete($"/social/{Package}/friend/{friendId}").Query("userId", userId).Authorized().Send(onSuccess, onError);
}
