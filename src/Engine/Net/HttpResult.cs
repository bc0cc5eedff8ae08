namespace Engine;

/// <summary>
/// What came back. Never an exception: a bad address, no network or a time-out is an error text with status 0.
/// Header names are found in any case.
/// </summary>
public sealed record HttpResult(int Status, string Body, string? Error, IReadOnlyDictionary<string, string> Headers)
{
    public HttpResult(int status, string body = "", string? error = null) : this(status, body, error, new Dictionary<string, string>()) { }

    public bool IsSuccess => Error == null && Status is > 0 and < 400;
}
