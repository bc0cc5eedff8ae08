using System.Net.NetworkInformation;

namespace Engine;

/// <summary>A request for <see cref="Http.SendAsync"/>. The time-out is in whole seconds; 0 takes the usual one.</summary>
public sealed record HttpCall(string Method, string Url)
{
    /// <summary>Sent in this order, empty values too. The content type is the client's business.</summary>
    public IReadOnlyList<(string Name, string Value)> Headers { get; init; } = [];
    /// <summary>JSON text; never sent with GET.</summary>
    public string? Body { get; init; }
    public int Timeout { get; init; }
    public bool FollowRedirects { get; init; } = true;
}

/// <summary>
/// What came back. Never an exception: a bad address, no network or a time-out is an error text with status 0.
/// Header names are found in any case.
/// </summary>
public sealed record HttpResult(int Status, string Body, string? Error, IReadOnlyDictionary<string, string> Headers)
{
    public HttpResult(int status, string body = "", string? error = null) : this(status, body, error, new Dictionary<string, string>()) { }

    public bool IsSuccess => Error == null && Status is > 0 and < 400;
}

public enum Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }

/// <summary>Requests that answer on the main thread in a later frame.</summary>
public static partial class Http
{
    private static Reachability? s_reachability;

    /// <summary>Answers in a server's place; what it leaves without an answer goes out to the network.</summary>
    public static Func<HttpCall, HttpResult?>? StandIn { get; set; }

    public static async Task<HttpResult> SendAsync(HttpCall call, CancellationToken token = default)
    {
        if (StandIn?.Invoke(call) is not { } answer) return await Task.Run(() => Exchange(call, token), CancellationToken.None);
        await Frames.Next(CancellationToken.None);
        return answer;
    }

    /// <summary>Cheap to ask: the system tells when it changes. Tests may set it.</summary>
    public static Reachability Reachability
    {
        get => s_reachability ??= FromNetwork(NetworkInterface.GetIsNetworkAvailable());
        set => s_reachability = value;
    }

    static Http() => NetworkChange.NetworkAvailabilityChanged += static (_, change) => MainThread.Post(() => Reachability = FromNetwork(change.IsAvailable));

    private static Reachability FromNetwork(bool available) => available ? Reachability.ReachableViaLocalAreaNetwork : Reachability.NotReachable;

    /// <summary>Without a window there is no network either, so that tests depend on nobody's server.</summary>
    internal static void Reset(bool headless)
    {
        StandIn = headless ? static _ => new HttpResult(0, error: "No network in a headless app") : null;
        s_reachability = headless ? Reachability.ReachableViaLocalAreaNetwork : null;
    }
}
