using System.Net.NetworkInformation;

namespace Engine;

public enum Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }

/// <summary>Requests that answer on the main thread in a later frame.</summary>
public static partial class Http
{
    private static readonly PerRun<List<Task>> s_underWay = new(static () => []);
    private static Reachability? s_reachability;

    /// <summary>Answers requests in a server's place. When it returns null, the request goes to the network.</summary>
    public static Func<HttpCall, HttpResult?>? StandIn { get; set; }

    public static async Task<HttpResult> SendAsync(HttpCall call, CancellationToken token = default)
    {
        if (StandIn?.Invoke(call) is { } answer)
        {
            await Frames.Next(CancellationToken.None);
            return answer;
        }
        var result = new TaskCompletionSource<HttpResult>();
        s_underWay.Value.RemoveAll(static task => task.IsCompleted);
        s_underWay.Value.Add(Task.Run(async () =>
        {
            var exchanged = await Exchange(call, token);
            MainThread.Post(() => result.SetResult(exchanged));
        }, CancellationToken.None));
        return await result.Task;
    }

    /// <summary>
    /// Blocks until the requests under way have ended, or the limit has passed: for a last request before the program ends.
    /// Their callers hear of them in the next frame, if there is one.
    /// </summary>
    public static bool WaitForRequests(TimeSpan limit) => Task.WaitAll([.. s_underWay.Value], limit);

    /// <summary>Cheap to ask: the system tells when it changes. Tests may set it.</summary>
    public static Reachability Reachability
    {
        get => s_reachability ??= FromNetwork(NetworkInterface.GetIsNetworkAvailable());
        set => s_reachability = value;
    }

    static Http() => NetworkChange.NetworkAvailabilityChanged += static (_, change) =>
        MainThread.Post(() => Reachability = FromNetwork(change.IsAvailable));

    private static Reachability FromNetwork(bool available) =>
        available ? Reachability.ReachableViaLocalAreaNetwork : Reachability.NotReachable;

    /// <summary>Resets the client. A headless app has no network, so that tests depend on nobody's server.</summary>
    internal static void Reset(bool headless)
    {
        StandIn = headless ? static _ => new HttpResult(0, error: "No network in a headless app") : null;
        s_reachability = headless ? Reachability.ReachableViaLocalAreaNetwork : null;
    }
}
