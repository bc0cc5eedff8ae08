/*
 * Hosts the game server's endpoints in Kestrel together with their database. StartAsync is the
 * only way to get an instance, so a caller holds a server that is already listening and whose
 * Address is known. A request passes the log, then the host check, then the endpoints. Disposal
 * goes the other way: the web server stops before the database closes.
 */
using System.Net;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace DevServer;

/// <summary>A running game server for developers. It listens on the loopback address only.</summary>
public sealed class LocalServer : IAsyncDisposable
{
    /// <summary>
    /// 8 MiB, or 8,388,608 bytes.
    /// </summary>
    private const int LargestBody = 8 << 20;

    private readonly WebApplication _web;
    private readonly Database _database;

    private LocalServer(ServerOptions options)
    {
        _database = new(options.Database);
        // An empty builder brings neither routing nor a web server, so both are added by hand
        // below.
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.Services.AddRoutingCore();
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.Listen(IPAddress.Loopback, options.Port);
            kestrel.Limits.MaxRequestBodySize = LargestBody;
        });
        _web = builder.Build();
        // Comes first so that requests refused for their host are logged as well.
        _web.Use((context, next) => LogRequest(context, next, options.Log));
        _web.Use(RefuseForeignHost);
        new Endpoints(new(_database), new(_database, options), options.Clock).MapTo(_web);
    }

    /// <summary>What a game's settings must name as their server.</summary>
    public string Address => _web.Urls.Single();

    /// <summary>Throws an <see cref="IOException"/> when the port is taken.</summary>
    public static async Task<LocalServer> StartAsync(ServerOptions options)
    {
        var server = new LocalServer(options);
        await server._web.StartAsync();
        return server;
    }

    public Task WaitForShutdownAsync() => _web.WaitForShutdownAsync();

    public async ValueTask DisposeAsync()
    {
        // Stopping lets running requests finish while the database is still open to them.
        await _web.StopAsync();
        await _web.DisposeAsync();
        _database.Dispose();
    }

    /// <summary>A page in the developer's browser could reach this server under a name of its own.</summary>
    private static Task RefuseForeignHost(HttpContext context, RequestDelegate next)
    {
        // Compares the name only; Host.Host leaves out the port.
        if (context.Request.Host.Host is "127.0.0.1" or "localhost") return next(context);
        context.Response.StatusCode = StatusCodes.Status421MisdirectedRequest;
        return Task.CompletedTask;
    }

    private static async Task LogRequest(HttpContext context, RequestDelegate next, Action<string>? log)
    {
        var request = $"{context.Request.Method} {context.Request.Path}";
        // Logs when the response is about to start, because the status is settled only then.
        context.Response.OnStarting(() =>
        {
            log?.Invoke($"{request} {context.Response.StatusCode}");
            return Task.CompletedTask;
        });
        try { await next(context); }
        catch (Exception error)
        {
            log?.Invoke($"{request} failed: {error}");
            // Thrown on after logging, so that the web server still handles the failure.
            throw;
        }
    }
}
