using System.Net;

namespace Pexa.GameServer;

// The way of every request: headers, token rotation and the choice of the callback.
public static partial class GameClientApi
{
    private const string NewAccessHeader = "X-New-Access-Token", NewRefreshHeader = "X-New-Refresh-Token";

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
}
