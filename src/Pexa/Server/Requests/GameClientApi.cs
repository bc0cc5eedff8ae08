using System.Net;

namespace Pexa.GameServer;

/// <summary>
/// The REST client of the game server. Every operation returns at once and answers through one of its callbacks, on the
/// main thread. Any callback may be null.
/// </summary>
public static partial class GameClientApi
{
    public const string PREFS_ACCESS_TOKEN = "Pexa_GameServer_AccessToken";
    public const string PREFS_REFRESH_TOKEN = "Pexa_GameServer_RefreshToken";
    /// <summary>Seconds after which most requests give up.</summary>
    public const int UsualTimeout = 30;
    internal const string ThrottledMessage = "Request bị giới hạn tần suất";

    private static readonly PerRun<GameServerSetting> s_setting = new(static () => GameServerSetting.Instance ?? new());
    private static readonly PerRun<TokenPair> s_tokens = new(static () => new());
    private static readonly PerRun<bool> s_started = new();
    private static readonly PerRun<bool> s_isTesting = new();
    private static readonly PerRun<Action?> s_onLoginRequired = new();
    private static readonly PerRun<Action<string, float>?> s_onRequestThrottled = new();

    /// <summary>Raised for every answer with status 401.</summary>
    public static event Action? OnLoginRequired { add => s_onLoginRequired.Value += value; remove => s_onLoginRequired.Value -= value; }
    /// <summary>Raised with the key and the remaining seconds when a cooldown refuses a request.</summary>
    public static event Action<string, float>? OnRequestThrottled
    {
        add => s_onRequestThrottled.Value += value;
        remove => s_onRequestThrottled.Value -= value;
    }

    public static GameServerSetting Setting => s_setting.Value;
    public static bool IsTestingEnvironment { get => s_isTesting.Value; set => s_isTesting.Value = value; }
    public static string ServerUrl => IsTestingEnvironment ? Setting.tesingServerUrl : Setting.serverUrl;
    /// <summary>False while the settings name no address. Every request then fails without being sent.</summary>
    public static bool HasServer => !string.IsNullOrWhiteSpace(ServerUrl);
    public static string PackageName => Setting.packageName;
    public static string APIVersion => Setting.apiVersion;
    public static bool ThrottlingEnabled => Setting.enableRequestThrottling;

    public static RequestThrottler Throttler
    {
        get
        {
            InitGameClientApi();
            return RequestThrottler.Instance;
        }
    }

    private static TokenPair Tokens
    {
        get
        {
            InitGameClientApi();
            return s_tokens.Value;
        }
    }

    /// <summary>Applies the cooldowns and loads the tokens, once. The first request does this itself.</summary>
    public static void InitGameClientApi()
    {
        if (s_started.Value) return;
        s_started.Value = true;
        Setting.ApplyThrottleSettings();
        if (string.IsNullOrEmpty(PackageName)) Log.Error("Package name is not set. Please set it in the inspector.");
        LoadTokens();
    }

    public static void LoadTokens() => Tokens.Load();
    public static void SaveTokens() => Tokens.Save();

    /// <summary>True when a request of this kind may go out now; otherwise logs and raises <see cref="OnRequestThrottled"/>.</summary>
    public static bool CheckThrottle(string requestType)
    {
        if (!ThrottlingEnabled || Throttler.CanMakeRequest(requestType)) return true;
        var remaining = Throttler.GetRemainingCooldown(requestType);
        Log.Warning($"[API] Request '{requestType}' bị giới hạn. Vui lòng đợi {remaining:F1}s");
        s_onRequestThrottled.Value?.Invoke(requestType, remaining);
        return false;
    }

    /// <summary>Starts the cooldown of this kind of request.</summary>
    public static void RecordThrottle(string requestType)
    {
        if (ThrottlingEnabled) Throttler.RecordRequest(requestType);
    }

    internal static bool PassesThrottle(string requestType, ErrorCallback? onError)
    {
        if (CheckThrottle(requestType)) return true;
        onError?.Invoke(HttpStatusCode.TooManyRequests, ThrottledMessage);
        return false;
    }
}
