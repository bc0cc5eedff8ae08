/*
 * Fetches server time and country through WebRequestHelper from a TcpListener on a free loopback
 * port that writes raw HTTP by hand. Both answers are already waiting when Initialize runs, one
 * for each request. The test then steps the app until both values are in, and gives up after 2000
 * rounds, so a lost answer fails the assertions instead of hanging.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;
using Vantle;

namespace VantleTests;

/// <summary>Against a real server on this machine.</summary>
public sealed class WebRequestTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly TcpListener _server = new(IPAddress.Loopback, 0);

    public void Dispose()
    {
        _server.Dispose();
        _app.Dispose();
    }

    [Fact]
    public void TheServersTellTimeAndCountry()
    {
        Http.StandIn = null;
        _server.Start();
        var host = $"http://{_server.LocalEndpoint}";
        Configuration.KeyValues["TARSK_TIME_API"] = $"{host}/gettime.php";
        Configuration.KeyValues["IP_INFO_API"] = $"{host}/json";
        _ = Task.WhenAll(Answer(), Answer());
        WebRequestHelper.Initialize();
        for (var i = 0; i < 2000 && (WebRequestHelper.ipInfo.country != "VN" || WebRequestHelper.GetServerTimeUtc() == null); i++)
        {
            _app.Step();
            Thread.Sleep(2);
        }
        Assert.Equal("VN", WebRequestHelper.ipInfo.country);
        Assert.Equal(2001, WebRequestHelper.GetServerTimeUtc()?.Year);
        Assert.True(WebRequestHelper.IsOnline);
    }

    private async Task Answer()
    {
        using var client = await _server.AcceptTcpClientAsync();
        using var reader = new StreamReader(client.GetStream());
        var asked = await reader.ReadLineAsync();
        // Reads past the headers to the blank line that ends them; a closed connection gives null
        // and ends the loop too.
        while (await reader.ReadLineAsync() is { Length: > 0 }) { }
        // As Unix seconds, 1000000000 falls in September 2001, the year the test expects.
        var body = asked == "GET /json HTTP/1.1" ? """{"country":"VN"}""" : "1000000000";
        await client.GetStream()
            .WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 200 OK\r\nConnection: close\r\nContent-Length: {body.Length}\r\n\r\n{body}"));
    }
}
