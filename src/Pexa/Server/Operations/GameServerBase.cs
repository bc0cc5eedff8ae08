namespace Pexa.GameServer;

/// <summary>
/// The front through which a game talks to the game server. It keeps the player's identity, adds it to requests and reads
/// the answers. A game derives from it once and keeps one instance for the whole run. Any callback may be null.
/// </summary>
public abstract partial class GameServerBase<TUserData> : Component, IGameServerInfo where TUserData : UserDataBase
{
    public const string PREFS_USER_ID = "Pexa_GameServer_UserId";
    public const string PREFS_FB_ID = "Pexa_GameServer_FbId";
    public const string PREFS_ALIAS = "Pexa_GameServer_Alias";
    public const string PREFS_APPLE_ID = "Pexa_GameServer_AppleId";
    public const string PREFS_TEAM_ID = "Pexa_GameServer_TeamId";

    private string serverUserId = "", fbId = "", appleId = "", alias = "", teamId = "";

    /// <summary>Raised with the key and the remaining seconds when a cooldown refuses a request.</summary>
    public event Action<string, float>? OnRequestThrottled;

#pragma warning disable CS0067 // The front has no sign-in with these accounts, so it raises none of the four.
    public event Action? OnFetchFacebookSuccess;
    public event Action? OnLinkFacebookSuccess;
    public event Action? OnFetchAppleSuccess;
    public event Action? OnLinkAppleSuccess;
#pragma warning restore CS0067

    /// <summary>Sends all later requests to the testing server.</summary>
    public bool IsTestingEnvironment { get => GameClientApi.IsTestingEnvironment; set => GameClientApi.IsTestingEnvironment = value; }

    public bool CanMakeRequest(string requestType) => GameClientApi.Throttler.CanMakeRequest(requestType);
    public float GetRemainingCooldown(string requestType) => GameClientApi.Throttler.GetRemainingCooldown(requestType);

    public void ClearAllThrottles()
    {
        GameClientApi.Throttler.ClearAllThrottles();
        Log.Info("[GameServer] All throttle timers cleared - All requests now allowed");
    }

    /// <summary>A new record with the game's own data. The front fills in level, device id and player card.</summary>
    protected abstract TUserData GetLocalUserData();
    protected abstract int GetCurrentLevel();
    protected abstract PlayerInfo GetPlayerInfo();
    /// <summary>Null or empty until the attribution service knows this installation.</summary>
    protected abstract string? GetAdjustId();
    protected virtual string GetDeviceId() => DeviceId.Read();

    /// <summary>Restores the identity here and not in the start hook, so that the front can be used in the frame that makes it.</summary>
    protected override void OnCreated()
    {
        IGlobalService<IGameServerInfo>.Register(this);
        GameClientApi.OnRequestThrottled += RelayThrottle;
        Init();
    }

    protected override void OnDestroyed() => GameClientApi.OnRequestThrottled -= RelayThrottle;

    private void RelayThrottle(string requestKey, float remaining)
    {
        Log.Error($"[GameServer] Request '{requestKey}' bị giới hạn tần suất. Vui lòng đợi {remaining:F1}s");
        OnRequestThrottled?.Invoke(requestKey, remaining);
    }

    /// <summary>True when the value is there; otherwise logs the line and calls <paramref name="onError"/>.</summary>
    private static bool Require([NotNullWhen(true)] string? value, string line, Action? onError)
    {
        if (!string.IsNullOrEmpty(value)) return true;
        Fail(line, onError);
        return false;
    }

    private bool RequireUser(string action, Action? onError) => Require(UserId, $"Cannot {action}: User ID is empty", onError);

    private static void Fail(string line, Action? onError)
    {
        Log.Error(line);
        onError?.Invoke();
    }

    /// <summary>The usual end of a failed request: a line in the log, then <paramref name="onError"/>.</summary>
    private static ErrorCallback Failure(string action, Action? onError) =>
        (status, text) => Fail($"Failed to {action}: {text} {status}", onError);

    /// <summary>Hands the answer on as a record. An unreadable one logs the line made from its problem and is an error.</summary>
    private static Action<string> ReadAs<T>(Action<T>? onSuccess, Action? onError, Func<string, string> line) where T : class => text =>
    {
        if (ServerJson.TryRead<T>(text, out var record, out var problem)) onSuccess?.Invoke(record);
        else Fail(line(problem), onError);
    };

    // The player's identity belongs to the server: every profile answer replaces it, and the preferences keep it between runs.

    /// <summary>Raised after an answer brought a user id, or changed the alias or a linked id.</summary>
    public event Action? OnIdChange;
    public event Action? OnTeamIDChange;

    public string UserId => serverUserId;
    public string FbId => fbId;
    public string Alias => alias;
    public string AppleId => appleId;
    public string TeamId => teamId;

    /// <summary>Forgets the identity, here and in the preferences. The server keeps the profile.</summary>
    protected void ResetLocalData()
    {
        serverUserId = fbId = alias = teamId = appleId = "";
        CurrentServerData = null;
        foreach (var key in new[] { PREFS_USER_ID, PREFS_FB_ID, PREFS_ALIAS, PREFS_APPLE_ID, PREFS_TEAM_ID }) Preferences.Delete(key);
    }

    /// <summary>Takes over the profile that is linked with the known Facebook id, if there is such an id.</summary>
    protected void CheckFacebookExist()
    {
        if (FbId.Length == 0) return;
        GameClientApi.GetUserProfileByFacebookId(FbId, text => ParseUserData(text, null), Failure("get user profile by Facebook ID", null));
    }

    /// <summary>Takes over the profile that is linked with the known Apple id, if there is such an id.</summary>
    protected void CheckAppleExist()
    {
        if (AppleId.Length == 0) return;
        GameClientApi.GetUserProfileByAppleId(AppleId, text => ParseUserData(text, null), Failure("get user profile by Apple ID", null));
    }

    private void Init()
    {
        serverUserId = Preferences.GetText(PREFS_USER_ID);
        fbId = Preferences.GetText(PREFS_FB_ID);
        alias = Preferences.GetText(PREFS_ALIAS);
        appleId = Preferences.GetText(PREFS_APPLE_ID);
        teamId = Preferences.GetText(PREFS_TEAM_ID);
    }

    private void UpdateStoredIdentity()
    {
        Preferences.Set(PREFS_USER_ID, UserId);
        Preferences.Set(PREFS_FB_ID, FbId);
        Preferences.Set(PREFS_ALIAS, Alias);
        Preferences.Set(PREFS_APPLE_ID, AppleId);
        Preferences.Set(PREFS_TEAM_ID, TeamId);
    }

    private void ParseUserId(string response)
    {
        if (!Require(response, "Failed to parse user ID: Empty result", null)) return;
        try
        {
            if (GeneralJson.Read<UserIdentityData>(response) is { } identity) TakeOver(identity);
        }
        catch (Exception error) { Log.Error("Failed to parse user ID: " + error.Message); }
    }

    private void TakeOver(UserIdentityData identity)
    {
        var changed = TakeUserId(identity.Id.Oid);
        changed |= Replace(ref fbId, identity.FbId);
        changed |= Replace(ref appleId, identity.AppleId);
        changed |= Replace(ref alias, identity.Alias);
        var teamChanged = Replace(ref teamId, identity.TeamData.Oid);
        if (teamChanged) OnTeamIDChange?.Invoke();
        if (changed || teamChanged) UpdateStoredIdentity();
        if (changed) OnIdChange?.Invoke();
    }

    private bool TakeUserId(string userId)
    {
        if (userId.Length == 0) return false;
        if (serverUserId.Length > 0 && serverUserId != userId) Log.Error("Error 2 UserId !");
        if (serverUserId != userId) lastFriendSyncTime = 0;
        serverUserId = userId;
        return true;
    }

    private static bool Replace(ref string field, string value)
    {
        var differs = field != value;
        field = value;
        return differs;
    }

    // Leaderboards, collection cards and the dragon nest.

    public void WinLevel(WinLevelRequest winLevelData, Action<string>? onSuccess, Action? onError)
    {
        if (!RequireUser("win level", onError)) return;
        winLevelData.playerInfo ??= GetPlayerInfo();
        GameClientApi.WinLevel(winLevelData, onSuccess, Failure("win level", onError));
    }

    public void GetGlobalLeaderboards(string packageName, Action<LeaderboardResponse>? onSuccess, Action? onError)
    {
        if (!Require(packageName, "Cannot get global leaderboards: Package name is empty", onError)) return;
        GameClientApi.GetGlobalLeaderboards(packageName, country: null,
            ReadAs(onSuccess, onError, static problem => "Failed to deserialize leaderboard data: " + problem),
            Failure("get global leaderboards", onError));
    }

    /// <summary>The card expires with the running collection.</summary>
    public void SendCardToFriend(int setId, int cardId, string friendId, Action<string>? onSuccess, Action? onError)
    {
        var request = new SendCardCollectionRequest
        {
            FromUserId = UserId,
            ToUserId = friendId,
            CardData = new() { Id = cardId, SetId = setId },
            ExpiryDate = CollectionEnd(Time.UtcNow),
        };
        GameClientApi.SendCardCollection(request, onSuccess, Failure("send card to friend", onError));
    }

    /// <summary>An unreadable answer reaches <paramref name="onSuccess"/> as null.</summary>
    public void GetAllReceiveCard(Action<ReceivedCollectionsResponse?>? onSuccess, Action? onError) =>
        GameClientApi.GetReceivedCollections(UserId, includeClaimedCollections: false,
            ReadAs<ReceivedCollectionsResponse>(onSuccess, () => onSuccess?.Invoke(null),
                static _ => "Failed to Deserialize Friend Card Data"),
            Failure("fetch friend card", onError));

    public void ConfirmClaimCard(string transactionId, Action<string>? onSuccess, Action? onError)
    {
        var request = new ClaimCardCollectionRequest { TransactionId = transactionId, UserId = UserId };
        GameClientApi.ClaimCardCollection(request, onSuccess, Failure("confirm claim card", onError));
    }

    /// <summary>Asks for partners who played within the last <paramref name="lastUpdate"/> days.</summary>
    public void GetDragonNestSuggestUsers(int amount, int lastUpdate, Action<DragonNestSuggestResponse>? onSuccess, Action? onError)
    {
        if (!RequireUser("get suggested dragon nest coop", onError)) return;
        GameClientApi.GetDragonNestSuggestUsers(new() { UserId = UserId, Amount = amount, LastUpdateDays = lastUpdate },
            ReadAs(onSuccess, onError, static _ => "Failed to Deserialize Dragon Nest Suggest Data"),
            Failure("get dragon nest suggest users", onError));
    }

    public void GetReceivedDragonNestCoopRequests(Action<DragonNestRequestCoopResponse>? onSuccess, Action? onError)
    {
        const string action = "get received dragon nest coop requests";
        if (!RequireUser(action, onError)) return;
        GameClientApi.GetReceivedDragonNestCoopRequests(UserId,
            ReadAs(onSuccess, onError, static _ => "Failed to Deserialize Dragon Nest Request Coop Data"),
            Failure(action, onError));
    }

    public void SendRequestCoopDragonNest(int dragonIndex, string coopId, long expiredDate, Action<string>? onSuccess, Action? onError)
    {
        const string action = "send request coop dragon nest";
        if (!RequireUser(action, onError) || !Require(coopId, $"Cannot {action}: Coop ID is empty", onError)) return;
        var request = new DragonNestCoopRequest
        {
            UserId = UserId,
            CoopUserId = coopId,
            DragonId = dragonIndex,
            ExpiredTimestamp = expiredDate,
        };
        GameClientApi.SendRequestCoopDragonNest(request, onSuccess, Failure(action, onError));
    }

    public void AcceptRequestCoopDragonNest(DragonNestRequestCoopData request, Action<string>? onSuccess, Action? onError)
    {
        const string action = "accept request coop dragon nest";
        if (!RequireUser(action, onError)) return;
        GameClientApi.AcceptRequestCoopDragonNest(new() { UserId = UserId, Request = request }, onSuccess, Failure(action, onError));
    }

    public void RejectRequestCoopDragonNest(DragonNestRequestCoopData request, Action<string>? onSuccess, Action? onError)
    {
        const string action = "reject request coop dragon nest";
        if (!RequireUser(action, onError)) return;
        GameClientApi.RejectRequestCoopDragonNest(new() { UserId = UserId, Request = request }, onSuccess, Failure(action, onError));
    }

    /// <summary>A collection runs for two months: January and February, March and April, and so on.</summary>
    private static DateTime CollectionEnd(DateTime today) =>
        new DateTime(today.Year, today.Month, 1).AddMonths(today.Month % 2 == 1 ? 2 : 1);
}
