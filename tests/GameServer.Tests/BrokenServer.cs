/*
 * Runs a small Kestrel server inside the test process. The constructor returns only once it
 * listens, so Address can be read at once. Requests then pass through Answer, which counts them
 * and picks the answer by status and body.
 */
using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace GameServerTests;

/// <summary>A server on the loopback address that gives every request the same bad answer.</summary>
public sealed class BrokenServer : IDisposable
{
    /// <summary>
    /// Compared with the body to choose a behaviour; neither text is ever sent.
    /// </summary>
    public const string Silent = "silent", HalfABody = "half a body";

    private readonly CancellationTokenSource _closing = new();
    private readonly WebApplication _web;
    private int _requests;

    /// <param name="status">Logins get 200 and tokens when this is 401.</param>
    /// <param name="body">The answer, or one of the constants.</param>
    public BrokenServer(int status, string body)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        // Port 0 lets the system choose a free one, which Address reports after the start.
        builder.WebHost.UseKestrelCore().ConfigureKestrel(static kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        _web = builder.Build();
        _web.Run(context => Answer(context, status, body));
        Task.Run(() => _web.StartAsync()).Wait();
    }

    public string Address => _web.Urls.Single();
    public int Requests => _requests;

    public void Dispose()
    {
        // Cancelled first, because the shutdown would otherwise wait for the silent requests.
        _closing.Cancel();
        Task.Run(() => _web.DisposeAsync().AsTask()).Wait();
    }

    private Task Answer(HttpContext context, int status, string body)
    {
        // Requests can arrive on several threads at once.
        Interlocked.Increment(ref _requests);
        // Letting the login succeed makes the client go on with a token that is refused again.
        if (status == 401 && context.Request.Path.Value!.EndsWith("/login")) return context.Response.WriteAsync("""{"accessToken":"a"}""");
        context.Response.StatusCode = status;
        context.Response.ContentType = "text/plain; charset=utf8";
        if (body == Silent) return Task.Delay(Timeout.Infinite, _closing.Token);
        if (body != HalfABody) return context.Response.WriteAsync(body);
        // Promises 1000 bytes and sends 45, so the client loses the connection in the middle of
        // the JSON.
        context.Response.ContentLength = 1000;
        return context.Response.WriteAsync("""{"Level":99,"GameDatas":{"Player":{"level":99""");
    }
}
