/*
 * Sends friend and social data requests for this player and hands the server's text on without
 * turning it into objects. Each method checks the ids or list it depends on, then calls
 * GameClientApi with onSuccess and a handler built by Failure. The four methods that change
 * friendships share one guard, RequireUserAndFriend. GetUserFriends alone keeps state between
 * calls: it remembers the time of the last list and sends it with the next request.
 */
using System.Text.RegularExpressions;

namespace Pexa.GameServer;

// Friends and social data. The answers go to the game as text.
public abstract partial class GameServerBase<TUserData>
{
    /// <summary>
    /// Starts at 0 and is not written to the preferences, so a new instance sends 0 with its first
    /// request.
    /// </summary>
    private long lastFriendSyncTime;

    public void GetSocialData(Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("get social data", onError)) return;
        GameClientApi.GetSocialData(UserId, onSuccess, Failure("get social data", onError));
    }

    public void GetSocialDataByUserIds(List<string>? userIds, Action<string>? onSuccess, Action? onError)
    {
        // Null and an empty list are both refused here, before any request. No user id is needed,
        // as the request carries only the list.
        if (userIds is null or []) Fail("Cannot get social data by user ids: list is empty", onError);
        else GameClientApi.GetSocialDataByUserIds(userIds, onSuccess, Failure("get social data by user ids", onError));
    }

    public void GetSocialDataByAlias(string? alias, Action<string>? onSuccess, Action? onError)
    {
        if (!Require(alias, "Cannot get social data by alias: Alias is empty", onError)) return;
        GameClientApi.GetSocialDataByAlias(alias, onSuccess, Failure($"get social data by alias '{alias}'", onError));
    }

    public void PushFetchedFacebookFriendList(List<string>? facebookIds, Action<string>? onSuccess, Action? onError)
    {
        const string action = "push user Facebook Friend List";
        // Both ids must be known, although the request itself is keyed by the Facebook id alone.
        if (!RequireUser(action, onError) || !Require(FbId, $"Cannot {action}: Facebook ID is empty", onError)) return;
        GameClientApi.UpdateFacebookFriendsList(FbId, facebookIds, onSuccess, Failure(action, onError));
    }

    /// <summary>Asks for the changes since the last list. When the server says that there are none, neither callback runs.</summary>
    public void GetUserFriends(Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("get user Friend List", onError)) return;
        GameClientApi.GetUserFriendsData(UserId, lastFriendSyncTime, text =>
        {
            if (ServerJson.IsNotModified(text))
            {
                Log.Info("[GameServerBase] Friend list not modified.");
                return;
            }
            // Takes the first numeric lastUpdate straight from the text: "lastUpdate": 1700 gives
            // 1700. Without a match, or with a number too large for a long, TryParse fails and the
            // old time stays. The time is stored before onSuccess runs, so a new request made from
            // that callback already uses it.
            var lastUpdate = Regex.Match(text, @"""lastUpdate""\s*:\s*([0-9]+)").Groups[1];
            if (long.TryParse(lastUpdate.Value, out var time)) lastFriendSyncTime = time;
            onSuccess?.Invoke(text);
        }, Failure("get user Facebook Friend List", onError));
    }

    public void RemoveFriendInServer(string friendId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUserAndFriend("Remove Friend", friendId, onError)) return;
        // The other person's id comes first here and UserId second, while SendFriendRequest takes
        // them the other way round. Both are strings, so the compiler would not notice a swap.
        GameClientApi.RemoveFriend(friendId, UserId, onSuccess, Failure("Remove Friend", onError));
    }

    public void CancelFriendRequestInServer(string requestID, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUserAndFriend("Cancel Friend Request", requestID, onError)) return;
        GameClientApi.CancelFriendRequest(requestID, UserId, onSuccess, Failure("Cancel Friend Request", onError));
    }

    public void AcceptFriendRequestInServer(string requestID, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUserAndFriend("Accept Friend Request", requestID, onError)) return;
        GameClientApi.AcceptFriendRequest(requestID, UserId, onSuccess, Failure("Accept Friend Request", onError));
    }

    public void SendFriendRequestInServer(string friendId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUserAndFriend("Send Friend Request", friendId, onError)) return;
        GameClientApi.SendFriendRequest(UserId, friendId, onSuccess, Failure("Send Friend Request", onError));
    }

    /// <summary>
    /// The id is a friend's or a friend request's, depending on the caller. It is checked only
    /// after the user check has passed, so one call reports at most one failure.
    /// </summary>
    private bool RequireUserAndFriend(string action, string id, Action? onError) =>
        RequireUser(action, onError) && Require(id, $"Cannot {action}: Friend ID is empty", onError);
}
