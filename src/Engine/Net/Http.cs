namespace Engine;

/// <summary>A request for <see cref="Http.SendAsync"/>. The time-out is in whole seconds; 0 means none.</summary>
public sealed record HttpCall(string Method, string Url)
{
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    public string? Body { get; init; }
    public int Timeout { get; init; }
    public bool FollowRedirects { get; init; } = true;
}

/// <summary>What came back. Never an exception: a bad address, no network or a time-out is an error text.</summary>
public sealed record HttpResult(int Status, string Body, string? Error, IReadOnlyDictionary<string, string> Headers)
{
    public bool IsSuccess => Error == null && Status is > 0 and < 400;
}

public enum Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }

/// <summary>Requests that answer on the main thread in a later frame.</summary>
public static partial class Http
{
    public static Task<HttpResult> SendAsync(HttpCall call, CancellationToken token = default) => throw new NotImplementedException();
    public static Reachability Reachability => Reachability.ReachableViaLocalAreaNetwork;
}
