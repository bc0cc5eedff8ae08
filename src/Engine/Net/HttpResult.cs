namespace Engine;

/// <summary>
/// The answer to a request. Sending never throws: a bad address, no network or a time-out gives status 0 and an error text. Header
/// names ignore case.
/// </summary>
public sealed record HttpResult(int Status, string Body, string? Error, IReadOnlyDictionary<string, string> Headers)
{
    public HttpResult(int status, string body = "", string? error = null) : this(status, body, error, new Dictionary<string, string>()) { }

    public bool IsSuccess => Error == null && Status is > 0 and < 400;
}
