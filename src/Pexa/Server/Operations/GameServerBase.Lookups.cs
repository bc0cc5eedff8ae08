using Newtonsoft.Json.Linq;
using static Pexa.GameServer.RequestThrottler.RequestType;

namespace Pexa.GameServer;

// Reading other players' profiles, and this player's live-event data. None of it changes the identity.
public abstract partial class GameServerBase<TUserData>
{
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
}
