using System.Net;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Players: the own profile, other people's, friends, and gift codes.
public abstract partial class GameServerBase<TUserData>
{
    /// <summary>Real seconds that a first fetch waits for the attribution id.</summary>
    public const float AttributionWait = 20;
    private const string TryAgainMessage = "Đã xảy ra lỗi, vui lòng thử lại";

    private long lastFriendSyncTime;

    /// <summary>The server did not know this player until this run, so it holds nothing but what this run has sent.</summary>
    public bool IsNewUser { get; private set; }

    /// <summary>The record that was last fetched or pushed; null before that.</summary>
    private TUserData? CurrentServerData;

    /// <summary>
    /// Calls back exactly once: with the player's profile, or with null after a failure. A player whom the server does not
    /// know yet gets a new profile and a user id, and the answer is null then too.
    /// </summary>
    /// <param name="onComplete">Takes the answer.</param>
    /// <param name="onLost">Called in its place when the server no longer has the profile.</param>
    public void FetchUserProfile(Action<TUserData?>? onComplete, Action? onLost = null)
    {
        if (UserId.Length == 0)
        {
            CreateUserProfile(onComplete);
            return;
        }
        GameClientApi.GetUserProfileByUserId(UserId, text => ParseUserData(text, onComplete), (status, text) =>
        {
            if (status == HttpStatusCode.NotFound && onLost != null) onLost();
            else onComplete?.Invoke(null);
            Log.Error($"Failed to get user profile by user ID: {text} {status}");
        });
    }

    /// <summary>
    /// Introduces the player to the server, also once more if it has lost the profile. It may find another one of this device, and answers
    /// with that; it makes a new one otherwise, and answers with null. Either brings its user id.
    /// </summary>
    public void CreateUserProfile(Action<TUserData?>? onComplete) => StartRoutine(FetchOrCreate(onComplete));

    /// <summary>Uploads the local record.</summary>
    /// <param name="OnUserDataPushed">Takes the record when the server has answered with the player's identity.</param>
    /// <param name="onEnd">Called last in every case, with whether the server has accepted the record.</param>
    public void PushUserProfile(Action<TUserData>? OnUserDataPushed, Action<bool>? onEnd = null)
    {
        if (!RequireUser("push user profile", () => onEnd?.Invoke(false))) return;
        var record = GetLocalUserDataWithAdditionData();
        GameClientApi.PushUserData(UserId, record, text =>
        {
            HandlePushUserProfileSuccess(text, record, OnUserDataPushed);
            onEnd?.Invoke(true);
        }, (status, text) =>
        {
            Log.Error($"Failed to push user profile: {status} {text}");
            onEnd?.Invoke(false);
        });
    }

    /// <summary>Deletes the profile on the server. The local identity stays.</summary>
    public void DeleteUserProfile(Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("delete user profile", onError)) return;
        GameClientApi.DeleteUserProfileByUserId(UserId, onSuccess, Failure("delete user profile", onError));
    }

    private TUserData GetLocalUserDataWithAdditionData()
    {
        var record = GetLocalUserData();
        record.Level = GetCurrentLevel();
        record.DeviceId = GetDeviceId();
        record.PlayerInfo = GetPlayerInfo();
        if (CurrentServerData is { AdjustId: "" }) record.AdjustId = GetAdjustId() ?? "";
        return record;
    }

    private IEnumerator FetchOrCreate(Action<TUserData?>? onComplete)
    {
        var deadline = Time.RealNow + AttributionWait;
        string? adjustId;
        while (string.IsNullOrEmpty(adjustId = GetAdjustId()))
        {
            if (Time.RealNow > deadline)
            {
                onComplete?.Invoke(null);
                yield break;
            }
            yield return Pause.RealSeconds(1);
        }
        var record = GetLocalUserDataWithAdditionData();
        record.AdjustId = adjustId;
        GameClientApi.FindOrCreateUserData(record, (status, text) => HandleFindOrCreateResult(status, text, onComplete));
    }

    private void HandleFindOrCreateResult(HttpStatusCode status, string text, Action<TUserData?>? onComplete)
    {
        if (status == HttpStatusCode.OK)
        {
            ParseUserData(text, onComplete);
            return;
        }
        IsNewUser = status == HttpStatusCode.Created;
        if (IsNewUser) ParseUserId(text);
        else Log.Error($"[API]Error {status} , {text}.");
        onComplete?.Invoke(null);
    }

    private void ParseUserData(string response, Action<TUserData?>? callback)
    {
        if (!Require(response, "Failed to get profile: ", () => callback?.Invoke(null))) return;
        ParseUserId(response);
        try
        {
            var profile = GeneralJson.Read<TUserData>(response);
            CurrentServerData = profile;
            Once.Take(ref callback)?.Invoke(profile);
            if (profile == null) return;
            IsHaveSocialData = profile.PlayerInfo.SocialData != null;
            UserEventSocialData = profile.PlayerInfo.SocialEvents;
            GameClientApi.RecordThrottle(FETCH_USER_EVENT_DATA); // the profile has just brought the event data
        }
        catch (Exception error)
        {
            Log.Error("Failed to parse user data: " + error.Message);
            callback?.Invoke(null);
        }
    }

    private void HandlePushUserProfileSuccess(string text, TUserData record, Action<TUserData>? onPushed)
    {
        if (!ServerJson.TryRead<UserIdentityData>(text, out _, out _)) return;
        CurrentServerData = record;
        onPushed?.Invoke(record);
    }

    // Reading other players' profiles, and this player's live-event data. None of it changes the identity.

    /// <summary>Whether the card of the last fetched profile carried social data.</summary>
    public bool IsHaveSocialData { get; private set; }
    /// <summary>The live-event records that the server sent last; null when it sent none.</summary>
    public EventSocalData[]? UserEventSocialData { get; private set; }

    public void GetUserProfile(string? userId, Action<TUserData>? onSuccess, Action? onFailed)
    {
        if (string.IsNullOrEmpty(userId))
        {
            onFailed?.Invoke();
            return;
        }
        GameClientApi.GetUserProfileByUserId(userId,
            ReadAs(onSuccess, onFailed, static problem => "Failed to parse user data: " + problem),
            Failure("get user profile by user ID", onFailed));
    }

    public void FindProfileByAlias(string? alias, Action<TUserData>? onSuccess, Action? onFailed)
    {
        if (!Require(alias, "Cannot find profile by alias: Alias is empty", onFailed)) return;
        GameClientApi.GetUserProfileByAlias(alias,
            ReadAs(onSuccess, onFailed, static problem => "Failed to deserialize user data from alias: " + problem),
            Failure($"get user profile by alias '{alias}'", onFailed));
    }

    /// <summary>Calls back once: with fresh records, or with the last known ones when there are no fresh ones to be had.</summary>
    public void FetchUserEventSocialData(Action<EventSocalData[]?>? action)
    {
        if (!RequireUser("fetch user event social data", Answer)) return;
        if (!GameClientApi.CheckThrottle(FETCH_USER_EVENT_DATA))
        {
            Fail(GameClientApi.ThrottledMessage, Answer);
            return;
        }
        GameClientApi.GetUserProfileByUserId(UserId, text =>
        {
            TakeEventSocialData(text);
            Answer();
        }, Failure("get user event data by user ID", Answer));

        void Answer() => action?.Invoke(UserEventSocialData);
    }

    private void TakeEventSocialData(string response)
    {
        try
        {
            if (GeneralJson.Read<TUserData>(response)?.PlayerInfo is not { } card || HasNullCard(response))
            {
                Log.Error("Failed to get user event data by user ID: Data is null");
                return;
            }
            UserEventSocialData = card.SocialEvents;
            GameClientApi.RecordThrottle(FETCH_USER_EVENT_DATA);
        }
        catch (Exception error) { Log.Error("Failed to Deserialize User Data when fetching event social data: " + error.Message); }
    }

    /// <summary>The record cannot tell: reading puts an empty card in the place of a null.</summary>
    private static bool HasNullCard(string profile) => GeneralJson.Parse(profile)[nameof(UserDataBase.PlayerInfo)] is JValue;

    // Friends and social data. The answers go to the game as text.

    public void GetSocialData(Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("get social data", onError)) return;
        GameClientApi.GetSocialData(UserId, onSuccess, Failure("get social data", onError));
    }

    public void GetSocialDataByUserIds(List<string>? userIds, Action<string>? onSuccess, Action? onError)
    {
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
            var lastUpdate = Regex.Match(text, @"""lastUpdate""\s*:\s*([0-9]+)").Groups[1];
            if (long.TryParse(lastUpdate.Value, out var time)) lastFriendSyncTime = time;
            onSuccess?.Invoke(text);
        }, Failure("get user Facebook Friend List", onError));
    }

    public void RemoveFriendInServer(string friendId, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUserAndFriend("Remove Friend", friendId, onError)) return;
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

    private bool RequireUserAndFriend(string action, string id, Action? onError) =>
        RequireUser(action, onError) && Require(id, $"Cannot {action}: Friend ID is empty", onError);

    /// <summary><paramref name="onError"/> gets a message for the player, in Vietnamese.</summary>
    public void RedeemGiftCode(string? code, Action<GiftCodeRedeemResponse>? onSuccess, Action<string>? onError)
    {
        if (!Require(UserId, "[GiftCode] Cannot redeem: User ID is empty", () => onError?.Invoke("Vui lòng đăng nhập trước khi nhập mã")))
            return;
        if (string.IsNullOrWhiteSpace(code))
        {
            onError?.Invoke("Vui lòng nhập mã code");
            return;
        }
        var request = new GiftCodeRedeemRequest { PackageName = GameClientApi.PackageName, Code = code.Trim().ToUpper(), UserId = UserId };
        GameClientApi.RedeemGiftCode(request, (status, text) =>
        {
            var failure = status == HttpStatusCode.OK ? GrantGift(text, onSuccess) : RefusalMessage(status, text);
            if (failure != null) onError?.Invoke(failure);
        });
    }

    /// <summary>A game that offers gift codes must override this and grant the rewards. Here they are only logged.</summary>
    protected virtual void OnGiftCodeRedeemed(GiftCodeRedeemResponse response)
    {
        Log.Info("[GiftCode] Rewards received: " + GeneralJson.Write(response.RewardDetails));
        Log.Warning("[GiftCode] OnGiftCodeRedeemed chưa được override — rewards chưa được apply vào game!");
    }

    /// <summary>Null on success, else the message for the player.</summary>
    private string? GrantGift(string text, Action<GiftCodeRedeemResponse>? onSuccess)
    {
        try
        {
            if (GeneralJson.Read<GiftCodeRedeemResponse>(text) is { Success: true } response)
            {
                Log.Info("[GiftCode] Redeem thành công: " + response.Message);
                OnGiftCodeRedeemed(response);
                onSuccess?.Invoke(response);
                return null;
            }
            Log.Error("[GiftCode] Redeem response không hợp lệ: " + text);
        }
        catch (Exception error) { Log.Error("[GiftCode] Parse response lỗi: " + error.Message); }
        return TryAgainMessage;
    }

    private static string RefusalMessage(HttpStatusCode status, string text)
    {
        var message = status switch
        {
            HttpStatusCode.MovedPermanently => "Mã code đã hết hạn", // expired
            HttpStatusCode.Forbidden => "Bạn đã sử dụng mã này rồi", // this player has used it
            HttpStatusCode.NotFound => "Mã code không hợp lệ", // invalid
            HttpStatusCode.Conflict => "Mã code đã hết lượt sử dụng", // no uses left
            HttpStatusCode.NotExtended => "Mã code không còn hiệu lực", // withdrawn
            _ => null,
        };
        if (message == null) Log.Error($"[GiftCode] Lỗi không xác định: {status} - {text}");
        return message ?? TryAgainMessage;
    }
}
