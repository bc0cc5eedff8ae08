/*
 * Sends real HTTP calls to a small server on this machine and checks both what it hears and what
 * the caller gets back. Exchange starts a one-time server task, sends the call and hands both
 * tasks to Wait, which steps the app until they are done. Failures must come back as results with
 * an error or a status, not as exceptions.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace EngineTests;

public sealed class HttpTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    /// <summary>
    /// Port 0 lets the system choose a free one. Url can be read only after Start, when the port is
    /// known.
    /// </summary>
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public HttpTests()
    {
        // Must be null for calls to reach the network and this server.
        Http.StandIn = null;
        _server.Start();
    }

    public void Dispose()
    {
        _server.Dispose();
        _app.Dispose();
    }

    private string Url => $"http://127.0.0.1:{((IPEndPoint)_server.LocalEndpoint).Port}/a";

    /// <summary>Sends a call, answers it with this text and gives back what arrived.</summary>
    private (HttpResult Result, string Heard) Exchange(HttpCall call, string answer)
    {
        var heard = Task.Run(async () =>
        {
            using var client = await _server.AcceptTcpClientAsync();
            var buffer = new byte[4096];
            var text = "";
            // The blank line ends the headers. A body may arrive in later pieces, so for calls
            // other than GET reading goes on until the text ends with it.
            while (!text.Contains("\r\n\r\n") || (call is { Method: not "GET", Body.Length: > 0 } && !text.EndsWith(call.Body)))
                text += Encoding.UTF8.GetString(buffer, 0, await client.GetStream().ReadAsync(buffer));
            await client.GetStream().WriteAsync(Encoding.UTF8.GetBytes(answer));
            return text;
        });
        var sent = Http.SendAsync(call);
        // The call has to return before its answer is there, so that a frame is never held up by
        // the network.
        Assert.False(sent.IsCompleted);
        return (Wait(sent), Wait(heard));
    }

    private T Wait<T>(Task<T> task)
    {
        // Gives up after 1000 rounds of at least 2 milliseconds. The app is stepped meanwhile, as
        // it would be in a running game.
        for (var i = 0; i < 1000 && !task.IsCompleted; i++)
        {
            _app.Step();
            Thread.Sleep(2);
        }
        Assert.True(task.IsCompleted, "Nothing has arrived");
        return task.GetAwaiter().GetResult();
    }

    [Fact]
    public void HeadersAndBodyGoOutAsGiven()
    {
        var call = new HttpCall("POST", Url)
        {
            Headers = [("api-version", "2"), ("Authorization", "Bearer "), ("X-Refresh-Token", "")],
            Body = "{\"a\":\"ở\"}",
        };
        var (result, heard) = Exchange(call, "HTTP/1.1 200 OK\r\nX-New-Token: t\r\nContent-Length: 2\r\n\r\nhi");
        // The name is asked for in lower case although the server wrote it otherwise: header names
        // ignore case.
        Assert.Equal((200, "hi", "t", true), (result.Status, result.Body, result.Headers["x-new-token"], result.IsSuccess));
        // Host is left out because the port differs from run to run. Trimming removes the blank
        // after the colon of empty headers.
        var lines = heard.Split("\r\n").Select(l => l.Trim()).Where(l => !l.StartsWith("Host"));
        // The length counts bytes: nine characters, of which ở takes three bytes in UTF-8, make
        // 11.
        Assert.Equal(["POST /a HTTP/1.1", "api-version: 2", "Authorization: Bearer", "X-Refresh-Token:",
            "Content-Type: application/json", "Content-Length: 11", "", "{\"a\":\"ở\"}"], lines);

        (_, heard) = Exchange(new HttpCall("GET", Url) { Body = "{}" }, "HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n");
        // A GET goes out without its body and without the headers that describe one.
        Assert.DoesNotContain("Content-", heard);
    }

    [Fact]
    public void ServersElsewhereAreAskedThroughTheProxy()
    {
        // Names under .invalid never resolve, so the proxy's address in the error shows where the
        // call was sent.
        var answer = Wait(Http.SendAsync(new("GET", "http://elsewhere.invalid/")));
        Assert.Contains(new Uri(TestMachine.Proxy).Authority, answer.Error);
    }

    [Fact]
    public void EveryOutcomeIsAnAnswer()
    {
        var (moved, _) = Exchange(new("GET", Url) { FollowRedirects = false },
            "HTTP/1.1 301 Moved\r\nLocation: /b\r\nContent-Length: 0\r\n\r\n");
        // A redirect that is not followed counts as a success.
        Assert.Equal((301, true), (moved.Status, moved.IsSuccess));
        var (missing, _) = Exchange(new("GET", Url), "HTTP/1.1 404 Not Found\r\nContent-Length: 2\r\n\r\nno");
        Assert.Equal((404, "no", "404 Not Found", false), (missing.Status, missing.Body, missing.Error, missing.IsSuccess));
        // No valid address, an empty one, a port where no answer is expected, and a server that
        // accepts nobody until the timeout ends the call: each gives status 0.
        foreach (var bad in (HttpCall[])[new("GET", "no address"), new("GET", ""), new("GET", "http://127.0.0.1:1/"),
            new("GET", Url) { Timeout = 1 }])
        {
            var answer = Wait(Http.SendAsync(bad));
            Assert.Equal((0, false), (answer.Status, answer.IsSuccess));
        }
    }
}
