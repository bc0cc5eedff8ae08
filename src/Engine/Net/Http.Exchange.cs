/*
 * Carries out one HTTP request and hands back its outcome as an HttpResult. Exchange has Request
 * build the message, sends it through one of two shared clients and reads the answer as text;
 * exceptions from these steps become status 0 with an error text.
 */
using System.Net.Http.Headers;
using System.Text;

namespace Engine;

public static partial class Http
{
    private const int UsualTimeout = 100;
    /// <summary>More than any answer that the game expects, and little enough for every machine.</summary>
    private const int LargestAnswer = 32 << 20;
    /// <summary>
    /// A handler's redirect setting is fixed once it has sent something, so each call picks one of
    /// two clients.
    /// </summary>
    private static readonly HttpClient s_following = Client(redirects: true), s_staying = Client(redirects: false);

    private static HttpClient Client(bool redirects) => new(new SocketsHttpHandler
    {
        AllowAutoRedirect = redirects,
        UseCookies = false,
        PooledConnectionLifetime = TimeSpan.FromMinutes(5), // notice when a server moves
    })
    { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LargestAnswer };

    private static async Task<HttpResult> Exchange(HttpCall call, CancellationToken token)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(token);
        // Zero or less takes 100 seconds. The limit spans sending and reading, since the clients
        // themselves never time out.
        limit.CancelAfter(TimeSpan.FromSeconds(call.Timeout > 0 ? call.Timeout : UsualTimeout));
        try
        {
            using var request = Request(call);
            // This returns only when the whole body is buffered, so an answer beyond 32 MiB throws
            // here.
            using var response = await (call.FollowRedirects ? s_following : s_staying).SendAsync(request, limit.Token);
            // Servers write the name of this encoding in many ways, and the usual reader throws for some of them.
            if (response.Content.Headers.ContentType is { CharSet: { } encoding } type
                && encoding.Trim('"').Replace("-", "").Equals("utf8", StringComparison.OrdinalIgnoreCase)) type.CharSet = "utf-8";
            var body = await response.Content.ReadAsStringAsync(limit.Token);
            var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
            // Repeated values become one text: "a" and "b" give "a, b".
            foreach (var (name, values) in response.Headers.Concat(response.Content.Headers)) headers[name] = string.Join(", ", values);
            var status = (int)response.StatusCode;
            // A 404 keeps its body beside the error; an unfollowed 302 has no error.
            return new(status, body, status < 400 ? null : $"{status} {response.ReasonPhrase}", headers);
        }
        catch (OperationCanceledException) { return new(0, error: token.IsCancellationRequested ? "Cancelled" : "Request timeout"); }
        catch (Exception error) { return new(0, error: error.Message); }
    }

    /// <summary>
    /// A malformed address throws here, inside the caller's try.
    /// </summary>
    private static HttpRequestMessage Request(HttpCall call)
    {
        var request = new HttpRequestMessage(new HttpMethod(call.Method), call.Url);
        if (call.Method != "GET")
        {
            // Without a body, other methods than GET send an empty one.
            request.Content = new ByteArrayContent(Encoding.UTF8.GetBytes(call.Body ?? ""));
            request.Content.Headers.ContentType = new MediaTypeHeaderValue("application/json");
        }
        foreach (var (name, value) in call.Headers)
            if (!name.Equals("Content-Type", StringComparison.OrdinalIgnoreCase)) request.Headers.TryAddWithoutValidation(name, value);
        return request;
    }
}
