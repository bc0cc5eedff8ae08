using System.Net;
using Newtonsoft.Json.Linq;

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
    private const string NewAccessHeader = "X-New-Access-Token", NewRefreshHeader = "X-New-Refresh-Token";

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

    // The way of every request: headers, token rotation and the choice of the callback.

    /// <summary>
    /// Sends a request to <paramref name="endpoint"/>, which is appended to the server's address as it stands.
    /// <paramref name="onResult"/>, when given, is called in place of the two other callbacks.
    /// </summary>
    public static void SendRequest(string method, string endpoint, string? jsonBody = null, bool requireAuth = false,
        Action<string>? onSuccess = null, ErrorCallback? onError = null, ResultCallback? onResult = null, int timeout = UsualTimeout)
    {
        var call = BuildCall(method, UrlOf(endpoint), jsonBody, requireAuth, timeout);
        Exchange(call, answer =>
        {
            if (onResult != null) onResult((HttpStatusCode)answer.Status, answer.Body);
            else Report(call, answer, onSuccess, onError);
        }).Forget(nameof(SendRequest));
    }

    /// <summary>Builds an authorised request without sending it.</summary>
    public static HttpCall GetAuthorizedNoBodyRequest(string method, string url) =>
        new(method, url) { Headers = Headers(withContentType: true, requireAuth: true), Timeout = UsualTimeout };

    private static string UrlOf(string endpoint) => ServerUrl.TrimEnd('/') + endpoint;

    private static HttpCall BuildCall(string method, string url, string? jsonBody, bool requireAuth, int timeout) => new(method, url)
    {
        Headers = Headers(withContentType: method != "GET", requireAuth),
        Body = method == "GET" || string.IsNullOrEmpty(jsonBody) ? null : jsonBody,
        Timeout = timeout,
        FollowRedirects = false, // 301 means that a gift code has expired
    };

    private static List<(string Name, string Value)> Headers(bool withContentType, bool requireAuth)
    {
        List<(string, string)> headers = [];
        if (withContentType) headers.Add(("Content-Type", "application/json"));
        headers.Add(("api-version", APIVersion));
        if (!requireAuth) return headers;
        headers.Add(("Authorization", "Bearer " + Tokens.Access));
        headers.Add(("X-Refresh-Token", Tokens.Refresh));
        return headers;
    }

    private static async Task Exchange(HttpCall call, Action<HttpResult> onAnswer)
    {
        var tokens = Tokens;
        var answer = await (HasServer ? Http.SendAsync(call) : NoServer());
        if (!answer.IsSuccess) answer = answer with { Body = tokens.Mask(answer.Body) };
        if (answer.Headers.TryGetValue(NewAccessHeader, out var access))
            tokens.Replace(access, answer.Headers.GetValueOrDefault(NewRefreshHeader));
        if (answer.Status == (int)HttpStatusCode.Unauthorized)
        {
            // A listener that throws must not cost the caller its answer.
            try { s_onLoginRequired.Value?.Invoke(); }
            catch (Exception error) { Log.Exception(error, nameof(OnLoginRequired)); }
            Log.Error("[API] Access token expired!");
        }
        onAnswer(answer);
    }

    private static async Task<HttpResult> NoServer()
    {
        await Frames.Next();
        return new(0, error: "No server address is set");
    }

    private static void Report(HttpCall call, HttpResult answer, Action<string>? onSuccess, ErrorCallback? onError)
    {
        if (answer.IsSuccess)
        {
            Log.Info("[API] SUCCESS " + call.Url);
            onSuccess?.Invoke(answer.Body);
            return;
        }
        var message = answer.Body.Length > 0 ? answer.Body : answer.Error ?? "";
        Log.Error($"[API] ERROR {call.Url} => {message} (Code: {answer.Status})");
        onError?.Invoke((HttpStatusCode)answer.Status, message);
    }

    // The two requests whose answers the client reads itself.

    /// <summary>Obtains and stores new tokens. An answer that brings no access token is a failure.</summary>
    public static void LoginRequest(string userId, Action? onSuccess, ErrorCallback? onError = null)
    {
        var url = UrlOf($"/auth/{PackageName}/login");
        var call = BuildCall("POST", url, GeneralJson.Write(new { userId }), requireAuth: false, UsualTimeout);
        Exchange(call, answer => Report(call, answer, _ => Finish(answer), onError)).Forget(nameof(LoginRequest));

        void Finish(HttpResult answer)
        {
            if (TakeLoginTokens(answer)) onSuccess?.Invoke();
            else
            {
                Log.Error("[API] Login failed!");
                onError?.Invoke(HttpStatusCode.Unauthorized, answer.Body);
            }
        }
    }

    public static void GetServerTime(Action<DateTime>? onSuccess, ErrorCallback? onError = null) => ApiCall.Get($"/time").Send(text =>
    {
        if (DateTime.TryParse(text, out var time))
        {
            onSuccess?.Invoke(time);
            return;
        }
        Log.Error("[API] Failed to parse server time: " + text);
        onError?.Invoke(HttpStatusCode.InternalServerError, "Failed to parse server time");
    }, onError);

    private static bool TakeLoginTokens(HttpResult answer)
    {
        if (!ServerJson.TryRead<JToken>(answer.Body, out var tree, out _) || tree is not JObject body) return false;
        var access = TextOf(body["accessToken"]);
        if (string.IsNullOrEmpty(access ?? answer.Headers.GetValueOrDefault(NewAccessHeader))) return false;
        Tokens.Replace(access, TextOf(body["refreshToken"]));
        return true;

        static string? TextOf(JToken? value) => value is null or { Type: JTokenType.Null } ? null : value.ToString();
    }
}

/// <summary>The access and refresh token of this launch.</summary>
internal sealed class TokenPair
{
    /// <summary>Anything shorter is no secret, and masking it would garble ordinary words.</summary>
    private const int ShortestSecret = 8;

    public string Access { get; private set; } = "";
    public string Refresh { get; private set; } = "";

    public void Load()
    {
        Access = Usable(SecurePrefs.GetString(GameClientApi.PREFS_ACCESS_TOKEN));
        Refresh = Usable(SecurePrefs.GetString(GameClientApi.PREFS_REFRESH_TOKEN));
    }

    public void Save()
    {
        SecurePrefs.SetString(GameClientApi.PREFS_ACCESS_TOKEN, Access);
        SecurePrefs.SetString(GameClientApi.PREFS_REFRESH_TOKEN, Refresh);
        SecurePrefs.Save();
    }

    /// <summary>Takes over and saves new tokens. Null keeps the old one.</summary>
    public void Replace(string? access, string? refresh)
    {
        Access = Usable(access ?? Access);
        Refresh = Usable(refresh ?? Refresh);
        Log.Info("[API] Updated tokens successfully!");
        Save();
    }

    /// <summary>Empty for a token that cannot stand in a header. The server then asks for a new login.</summary>
    private static string Usable(string token) => token.All(static letter => letter is > ' ' and <= '~') ? token : "";

    /// <summary>The text without the tokens: a server may quote them in an error, and errors are logged.</summary>
    public string Mask(string text) => Mask(Mask(text, Access), Refresh);

    private static string Mask(string text, string token) => token.Length < ShortestSecret ? text : text.Replace(token, "***");
}
