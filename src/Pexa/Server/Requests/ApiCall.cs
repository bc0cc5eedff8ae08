using System.Net;

namespace Pexa.GameServer;

/// <summary>
/// One request of the catalogue while it is put together. Every value in its path is escaped as one segment, and a value
/// that would lead elsewhere is refused, so typed text cannot change what is addressed.
/// </summary>
internal sealed class ApiCall(string method, string? path)
{
    private const string BadPathMessage = "A value in the request path is empty or not allowed";

    private string _query = "";
    private string? _body;
    private string? _throttleKey;
    private bool _requireAuth;
    private int _timeout = GameClientApi.UsualTimeout;

    /// <summary>A path value from the settings, which is inserted as it stands.</summary>
    public readonly record struct Trusted(string Text);

    public static ApiCall Get(FormattableString path) => new("GET", Escape(path));
    public static ApiCall Post(FormattableString path) => new("POST", Escape(path));
    public static ApiCall Put(FormattableString path) => new("PUT", Escape(path));
    public static ApiCall Delete(FormattableString path) => new("DELETE", Escape(path));

    /// <summary>Adds a query value. Null adds nothing.</summary>
    public ApiCall Query(string name, object? value)
    {
        if (value == null) return this;
        var text = Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
        _query += $"{(_query.Length == 0 ? '?' : '&')}{name}={Uri.EscapeDataString(text)}";
        return this;
    }

    public ApiCall Json(object record) => Body(GeneralJson.Write(record));

    public ApiCall Body(string text)
    {
        _body = text;
        return this;
    }

    /// <summary>Sends the tokens along.</summary>
    public ApiCall Authorized()
    {
        _requireAuth = true;
        return this;
    }

    public ApiCall Throttled(string key)
    {
        _throttleKey = key;
        return this;
    }

    public ApiCall Timeout(int seconds)
    {
        _timeout = seconds;
        return this;
    }

    /// <summary>A refused path or a running cooldown calls <paramref name="onError"/> before this returns.</summary>
    public void Send(Action<string>? onSuccess, ErrorCallback? onError)
    {
        if (path == null)
        {
            onError?.Invoke(HttpStatusCode.BadRequest, BadPathMessage);
            return;
        }
        if (_throttleKey != null)
        {
            if (!GameClientApi.PassesThrottle(_throttleKey, onError)) return;
            GameClientApi.RecordThrottle(_throttleKey);
        }
        GameClientApi.SendRequest(method, path + _query, _body, _requireAuth, onSuccess, onError, timeout: _timeout);
    }

    /// <summary>Sends without a look at any cooldown, for a caller that tells the statuses apart itself.</summary>
    public void Send(ResultCallback? onResult)
    {
        if (path == null) onResult?.Invoke(HttpStatusCode.BadRequest, BadPathMessage);
        else GameClientApi.SendRequest(method, path + _query, _body, _requireAuth, onResult: onResult, timeout: _timeout);
    }

    /// <summary>Null when a value cannot stand as a segment.</summary>
    private static string? Escape(FormattableString path)
    {
        var values = path.GetArguments();
        if (values.Any(static value => value is null or "" or "." or "..")) return null;
        var segments = values.Select(static value => value is Trusted trusted ? trusted.Text : Uri.EscapeDataString($"{value}"));
        return string.Format(CultureInfo.InvariantCulture, path.Format, [.. segments]);
    }
}
