using System.Net;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// The player's own profile: fetching, creating, pushing and deleting it.
public abstract partial class GameServerBase<TUserData>
{
    /// <summary>Real seconds that a first fetch waits for the attribution id.</summary>
    public const float AttributionWait = 20;

    /// <summary>The server did not know this player until this run, so it holds nothing but what this run has sent.</summary>
    public bool IsNewUser { get; private set; }

    /// <summary>The record that was last fetched or pushed; null before that.</summary>
    private TUserData? CurrentServerData;

    /// <summary>
    /// Calls back exactly once: with the player's profile, or with null after a failure. A player whom the server does not
    /// know yet gets a new profile and a user id, and the answer is null then too.
    /// </summary>
    public void FetchUserProfile(Action<TUserData?>? onComplete)
    {
        if (UserId.Length == 0)
        {
            StartRoutine(FetchOrCreate(onComplete));
            return;
        }
        GameClientApi.GetUserProfileByUserId(UserId, text => ParseUserData(text, onComplete), (status, text) =>
        {
            onComplete?.Invoke(null);
            Log.Error($"Failed to get user profile by user ID: {text} {status}");
        });
    }

    /// <summary>Uploads the local record, and hands it to <paramref name="OnUserDataPushed"/> when the server has taken it.</summary>
    public void PushUserProfile(Action<TUserData>? OnUserDataPushed, Action? onError = null)
    {
        if (!RequireUser("push user profile", onError)) return;
        var record = GetLocalUserDataWithAdditionData();
        GameClientApi.PushUserData(UserId, record,
            text => HandlePushUserProfileSuccess(text, record, OnUserDataPushed, onError),
            (status, text) => OnPushUserProfileError(status, text, onError));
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

    private void HandlePushUserProfileSuccess(string text, TUserData record, Action<TUserData>? onPushed, Action? onError)
    {
        if (!ServerJson.TryRead<UserIdentityData>(text, out _, out var problem))
        {
            OnPushUserProfileError(HttpStatusCode.OK, problem, onError);
            return;
        }
        CurrentServerData = record;
        onPushed?.Invoke(record);
    }

    private static void OnPushUserProfileError(HttpStatusCode status, string text, Action? onError) =>
        Fail($"Failed to push user profile: {status} {text}", onError);
}
