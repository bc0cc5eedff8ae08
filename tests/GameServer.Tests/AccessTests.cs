/*
 * Talks over HTTP to a server that runs for the length of one test, and checks who may read,
 * change or delete a profile, how tokens are renewed and which requests are refused. Create
 * registers a device and keeps the id, alias and tokens from the answer in a User. Send attaches
 * those tokens when it is given a user and sends none otherwise. An answer that renews tokens
 * carries the new pair in its headers, and WithNewTokens copies it into a new User.
 */
using System.Net;
using System.Text.Json.Nodes;

namespace GameServerTests;

/// <summary>Who may do what on the developers' server.</summary>
public sealed class AccessTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no profiles are carried over
    /// from one to the next.
    /// </summary>
    private readonly RunningServer _server = new();
    /// <summary>
    /// Goes past any proxy set on the machine, which might not reach a local server.
    /// </summary>
    private readonly HttpClient _client = new(new SocketsHttpHandler { UseProxy = false }) { Timeout = TimeSpan.FromSeconds(15) };

    private sealed record User(string Id, string Alias, string Access, string Refresh);

    /// <summary>
    /// With three dollar signs only triple braces insert a value, so the braces of the JSON can
    /// stand as they are. GameDatas is the part that others must not see.
    /// </summary>
    private static string Record(string device, int level, string country = "DE") =>
        $$$"""{"DeviceId":"{{{device}}}","Level":{{{level}}},"PlayerInfo":{"Country":"{{{country}}}"},"GameDatas":{"Secret":1}}""";

    private HttpResponseMessage Send(string method, string path, User? user = null, string? body = null)
    {
        var request = new HttpRequestMessage(new(method), _server.Address + path);
        if (body != null) request.Content = new StringContent(body);
        if (user == null) return _client.Send(request);
        request.Headers.Add("Authorization", "Bearer " + user.Access);
        request.Headers.Add("X-Refresh-Token", user.Refresh);
        return _client.Send(request);
    }

    private static JsonNode Json(HttpResponseMessage answer) => JsonNode.Parse(answer.Content.ReadAsStream())!;

    /// <summary>
    /// Fails if either header is missing or appears twice, so it also checks that exactly one new
    /// pair was issued.
    /// </summary>
    private static User WithNewTokens(User user, HttpResponseMessage answer) => user with
    {
        Access = answer.Headers.GetValues("X-New-Access-Token").Single(),
        Refresh = answer.Headers.GetValues("X-New-Refresh-Token").Single(),
    };

    private User Create(string device, int level = 1, string country = "DE")
    {
        var answer = Send("POST", "/data/pk/get-profile/", body: Record(device, level, country));
        var identity = Json(answer);
        return WithNewTokens(new((string)identity["_id"]!["$oid"]!, (string)identity["Alias"]!, "", ""), answer);
    }

    [Fact]
    public void NobodyWritesDeletesOrReadsTheSavedGameOfAnother()
    {
        var ann = Create("ann", level: 5);
        var bob = Create("bob");
        (User? Sender, HttpStatusCode Status)[] strangers =
        [
            (bob, HttpStatusCode.Forbidden),
            (null, HttpStatusCode.Unauthorized),
            (ann with { Access = "guessed" }, HttpStatusCode.Unauthorized),
        ];
        foreach (var (sender, status) in strangers)
        {
            Assert.Equal(status, Send("POST", "/data/pk/update/" + ann.Id, sender, Record("ann", 1)).StatusCode);
            Assert.Equal(status, Send("DELETE", "/data/pk/user-profile/by-user-id/" + ann.Id, sender).StatusCode);
        }
        foreach (var path in new[] { ann.Id, "alias/" + ann.Alias })
            Assert.Equal(["Level", "PlayerInfo", "_id", "Alias"], Json(Send("GET", "/data/pk/user-profile/" + path, bob)).AsObject().Select(
                static member => member.Key));

        // Neither naming her device nor sending half a record changes her profile.
        Send("POST", "/data/pk/update/" + bob.Id, bob, Record("ann", 1));
        // The first 20 characters break off inside the second member's name, so the body is no
        // complete JSON.
        Assert.Equal(HttpStatusCode.BadRequest, Send("POST", "/data/pk/update/" + ann.Id, ann, Record("ann", 1)[..20]).StatusCode);
        // The same device finds its old profile again, and the level of 1 sent along does not
        // overwrite the 5.
        Assert.Equal(ann.Id, Create("ann").Id);
        Assert.Equal(5, (int)Json(Send("GET", "/data/pk/user-profile/" + ann.Id, ann))["Level"]!);
    }

    [Fact]
    public void AnExpiredTokenIsExchangedOnceAndOnlyWithItsRefreshToken()
    {
        var ann = Create("ann");
        var path = "/data/pk/user-profile/" + ann.Id;
        // Moves the server's clock on, so the access token runs out without any waiting.
        _server.Skip(TimeSpan.FromHours(1));
        // Bob is created after the skip, so his refresh token is fresh; it is refused because it
        // does not belong to her access token.
        Assert.Equal(HttpStatusCode.Unauthorized, Send("GET", path, ann with { Refresh = Create("bob").Refresh }).StatusCode);
        // There is no separate call for renewal: an ordinary request with the expired pair is
        // answered and brings the new one.
        var renewed = WithNewTokens(ann, Send("GET", path, ann));
        // The old pair has been used up by that exchange.
        Assert.Equal(HttpStatusCode.Unauthorized, Send("GET", path, ann).StatusCode);
        Assert.Equal(HttpStatusCode.OK, Send("DELETE", "/data/pk/user-profile/by-user-id/" + ann.Id, renewed).StatusCode);
        // A token does not outlive its profile, even if it was renewed a moment ago.
        Assert.Equal(HttpStatusCode.Unauthorized, Send("GET", path, renewed).StatusCode);
    }

    [Theory]
    [InlineData("DE\uD800", 400)]
    [InlineData("DE\\uD800", 400)]
    [InlineData("long", 400)]
    [InlineData("DE", 421)]
    [InlineData("DE", 201)]
    public void HalfALetterALargeCardAndAForeignNameAreRefused(string country, int status)
    {
        if (country == "long") country = new('x', 9000);
        var request = new HttpRequestMessage(HttpMethod.Post, _server.Address + "/data/pk/get-profile/");
        // Latin letters with an accent are no UTF-8; every lone half of a letter becomes one of them here.
        request.Content = new ByteArrayContent(
            [.. Record("ann", 1, country).Select(static letter => letter > '~' ? (byte)0xE9 : (byte)letter)]);
        if (status == 421) request.Headers.Host = "attacker.example";
        Assert.Equal(status, (int)_client.Send(request).StatusCode);
    }

    [Fact]
    public void ACountrysLeaderboardHasRanksOfItsOwn()
    {
        Create("ann", 30, "VN");
        Create("bob", 10);
        Create("cem", 20);
        var rows = Json(Send("GET", "/leaderboard/pk/global-leaderboards?country=DE"))["countryLeaderboard"]!.AsArray();
        // Ann leads overall with 30 but plays in another country. Cem and Bob must therefore be 1
        // and 2 here, not 2 and 3.
        Assert.Equal([(1, 20), (2, 10)], rows.Select(static row => ((int)row!["rank"]!, (int)row["score"]!)));
    }

    public void Dispose()
    {
        _client.Dispose();
        _server.Dispose();
    }
}
