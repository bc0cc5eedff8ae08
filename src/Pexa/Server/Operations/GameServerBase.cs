namespace Pexa.GameServer;

/// <summary>
/// The front through which a game talks to the game server. It keeps the player's identity, adds it to requests and reads
/// the answers. A game derives from it once and keeps one instance for the whole run. Any callback may be null.
/// </summary>
public abstract partial class GameServerBase<TUserData> : Component, IGameServerInfo where TUserData : UserDataBase
{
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
}
