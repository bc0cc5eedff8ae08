using System.Net;
using Newtonsoft.Json.Linq;

namespace Pexa.GameServer;

// The two requests whose answers the client reads itself.
public static partial class GameClientApi
{
    /// <summary>Obtains and stores new tokens. An answer that brings no access token is a failure.</summary>
    public static void LoginRequest(string userId, Action? onSuccess, Action? onError = null)
    {
        var url = UrlOf($"/auth/{PackageName}/login");
        var call = BuildCall("POST", url, GeneralJson.Write(new { userId }), requireAuth: false, UsualTimeout);
        Exchange(call, answer => Report(call, answer, _ => Finish(answer), (_, _) => onError?.Invoke())).Forget(nameof(LoginRequest));

        void Finish(HttpResult answer)
        {
            if (TakeLoginTokens(answer)) onSuccess?.Invoke();
            else
            {
                Log.Error("[API] Login failed!");
                onError?.Invoke();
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
