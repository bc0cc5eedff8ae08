using System.Net.Http.Headers;
using System.Net.NetworkInformation;
using System.Text;

namespace Engine;

public enum Reachability { NotReachable, ReachableViaCarrierDataNetwork, ReachableViaLocalAreaNetwork }

/// <summary>Requests that answer on the main thread in a later frame.</summary>
public static class Http
{
    private const int UsualTimeout = 100;
    /// <summary>More than any answer that the game expects, and little enough for every machine.</summary>
    private const int LargestAnswer = 32 << 20;

    private static readonly PerRun<List<Task>> s_underWay = new(static () => []);
    private static Reachability? s_reachability;
    /// <summary>Servers on this machine are asked directly: a proxy elsewhere does not reach them.</summary>
    private static readonly (HttpClient Following, HttpClient Staying) s_direct = Clients(proxy: false), s_usual = Clients(proxy: true);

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

    private static (HttpClient Following, HttpClient Staying) Clients(bool proxy) => (Client(true, proxy), Client(false, proxy));

    private static HttpClient Client(bool redirects, bool proxy) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = redirects,
        UseProxy = proxy,
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5), // notice when a server moves
    })
    { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestAnswer };

    private static async Task<HttpResult> Exchange(HttpCall call, CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        limit.CancelAfter(TimeSpan.FromSeconds(call.Timeout > 0 ? call.Timeout : UsualTimeout));
        try
        {
            using var request = Request(call);
            var (following, staying) = request.RequestUri is { IsAbsoluteUri: true, IsLoopback: true } ? s_direct : s_usual;
            using var response = await (call.FollowRedirects ? following : staying).SendAsync(request, limit.Token);
            // Servers write the name of this encoding in many ways, and the usual reader throws for some of them.
            if (response.Content.Headers.ContentType is { CharSet: { } encoding } type
                && encoding.Trim('"').Replace("-", "").Equals("utf8", StringComparison.OrdinalIgnoreCase)) type.CharSet = "utf-8";
            var body = await response.Content.ReadAsStringAsync(limit.Token);
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) headers[name] = string.Join(", ", values);
            var status = (int)response.StatusCode;
            return new(status, body, status < 400 ? null : $"{status} {response.ReasonPhrase}", headers);
        }
        catch (OperationCanceledException) { return new(0, error: token.IsCancellationRequested ? "Cancelled" : "Request timeout"); }
        catch (Exception error) { return new(0, error: error.Message); }
    }

    private static HttpRequestMessage Request(HttpCall call)
    {
        var request = new HttpRequestMessage(new HttpMethod(call.Method), call.Url);
        if (call.Method != "GET")
        {
            request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(call.Body ?? ""));
            request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        }
        foreach (var (name, value) in call.Headers)
            if (!name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)) request.Headers.TryAddWithoutValidation(name, value);
        return request;
    }
}
