using System.Net;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Profiles, and their links with Facebook and Apple ids.
public static partial class GameClientApi
{
    /// <summary>Seconds for the requests that somebody is waiting for.</summary>
    public const int ShortTimeout = 10;

    private static ApiCall.Trusted Package => new(PackageName);

    /// <summary>Answers 200 with the profile that the server holds for this record, or 201 with a new identity.</summary>
    public static void FindOrCreateUserData(UserDataBase userData, ResultCallback? onResult) =>
        ApiCall.Post($"/data/{Package}/get-profile/").Json(userData).Send(onResult);

    /// <summary>After a 401 it calls <paramref name="onError"/>, logs in and sends the record once more, without callbacks.</summary>
    public static void PushUserData(string userId, UserDataBase userData, Action<string>? onSuccess, ErrorCallback? onError)
    {
        var push = ApiCall.Post($"/data/{Package}/update/{userId}").Json(userData).Authorized().Throttled(PUSH_DATA);
        push.Send(onSuccess, (status, message) =>
        {
            onError?.Invoke(status, message);
            if (status == HttpStatusCode.Unauthorized) LoginRequest(userId, Repeat);
        });

        void Repeat()
        {
            Throttler.ResetRequest(PUSH_DATA); // the refused push has started the cooldown
            push.Send(onSuccess: null, onError: null);
        }
    }

    public static void ReplaceUserProfileByDeviceId(string userId, UserDataBase userData,
        Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Post($"/data/{Package}/replace/{userId}").Json(userData).Authorized().Throttled(PUSH_DATA).Send(onSuccess, onError);

    public static void GetUserProfileByUserId(string userId, Action<string>? onSuccess, ErrorCallback? onError) =>
        ApiCall.Get($"/data/{Package}/user-profile/{userId}")
            .Authorized().Throttled(FETCH_PROFILE).Timeout(ShortTimeout).Send(onSuccess, onError);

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
}
