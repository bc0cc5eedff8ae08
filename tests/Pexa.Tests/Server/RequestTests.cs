/*
 * Checks what requests have in common: how tokens are stored, replaced and hidden, when a login is
 * repeated, how cooldowns refuse, and what happens without an address. Each test queues answers,
 * makes calls of GameClientApi and then looks at the tokens of the latest request and at Heard.
 * Answers arrive only while the app runs, so Settle or Run must come before a check that depends
 * on them.
 */
using static Pexa.GameServer.GameClientApi;

namespace PexaTests;

/// <summary>Tokens, cooldowns and failures, which all requests share.</summary>
public sealed class RequestTests : ServerSession
{
    /// <summary>
    /// Both contain "secret", so a single search finds either of them in the log or in the
    /// preferences.
    /// </summary>
    private const string Access = "secret-access", Refresh = "secret-refresh";
    private const string LoginAnswer = $$"""{"accessToken":"{{Access}}","refreshToken":"{{Refresh}}"}""";

    /// <summary>
    /// Relies on Authorization and X-Refresh-Token being the last two headers of a request that
    /// carries tokens.
    /// </summary>
    private string[] SentTokens => [.. Sent[^1].Headers.TakeLast(2).Select(static header => header.Value)];

    [Fact]
    public void TokensRotateEvenWithAnErrorAndAreNeverReadable()
    {
        ExpectError("bad token *** and ***");
        Answer(200, LoginAnswer);
        LoginRequest("me", null);
        Settle();
        // The error text repeats both tokens and a header brings a new access token. The header
        // must be used although the request failed, and the texts must be masked.
        Answer(500, $"bad token {Access} and {Refresh}", ("X-New-Access-Token", "secret-second"));
        GetSocialData("me", Ok, Error);
        Settle();
        Assert.Equal(["500 bad token *** and ***"], Heard);

        // Reads the tokens back from the preferences, so the next check proves that the new one
        // was stored and not just held in memory.
        LoadTokens();
        GetSocialData("me", Ok, Error);
        Assert.Equal(["Bearer secret-second", Refresh], SentTokens);
        Assert.DoesNotContain("secret", Preferences.GetText(PREFS_ACCESS_TOKEN) + Preferences.GetText(PREFS_REFRESH_TOKEN));
        Assert.DoesNotContain(Enum.GetValues<LogLevel>().SelectMany(Logged), static line => line.Contains("secret"));
    }

    /// <summary>
    /// A fixed stored text has to stay readable. A round trip alone would still pass if the form of
    /// encryption changed, while players' stored tokens were lost.
    /// </summary>
    [Fact]
    public void StoredTokensKeepTheirFormAndADamagedOneCountsAsMissing()
    {
        ExpectError("Error decrypting player pref " + PREFS_REFRESH_TOKEN);
        Preferences.Set(PREFS_ACCESS_TOKEN, "NY1T051ybJgblzW33tXBPU==");
        Preferences.Set(PREFS_REFRESH_TOKEN, "not base 64!");
        GetSocialData("me", null, null);
        Assert.Equal(["Bearer token", ""], SentTokens);

        // A line break can't be part of a header value. Such a token is dropped and the access
        // token then counts as empty, instead of breaking each later request.
        Answer(200, "{}", ("X-New-Access-Token", "no\nheader"));
        GetSocialData("me", null, null);
        Settle();
        GetSocialData("me", null, null);
        Assert.Equal(["Bearer ", ""], SentTokens);
    }

    /// <summary>
    /// The access token may come in the body or in a header. An object without one, an array and a
    /// page of HTML all count as a failed login, even with status 200.
    /// </summary>
    [Theory]
    [InlineData(LoginAnswer, null, "ok ")]
    [InlineData("{}", Access, "ok ")]
    [InlineData("{}", null, "failed")]
    [InlineData("[]", null, "failed")]
    [InlineData("<html>", null, "failed")]
    public void ALoginCountsOnlyWithAnAccessToken(string body, string? header, string heard)
    {
        if (heard == "failed") ExpectError("[API] Login failed!");
        Answer(200, body, header == null ? [] : [("X-New-Access-Token", header)]);
        LoginRequest("me", () => Ok(""), (_, _) => Failed());
        Settle();
        Assert.Equal([heard], Heard);
    }

    /// <summary>
    /// The second status makes no difference to the caller, who hears the first 401 once. With 401
    /// again, the three calls show that no further login is tried.
    /// </summary>
    [Theory]
    [InlineData(200)]
    [InlineData(401)]
    public void ARefusedPushLogsInOnceAndIsRepeatedOnce(int secondStatus)
    {
        AllowErrors("[API]");
        Answer(401);
        Answer(200, LoginAnswer);
        Answer(secondStatus);
        PushUserData("me", new(), Ok, Error);
        // A whole minute, so that a further login or repetition would have time to show up in
        // Sent.
        App.Run(60);
        Assert.Equal(["me", "login", "me"], Sent.Select(static call => call.Url.Split('/')[^1]));
        Assert.Equal(["Bearer " + Access, Refresh], SentTokens);
        Assert.Equal(["401 client error"], Heard);
    }

    [Fact]
    public void ACooldownRefusesAtOnceUntilItHasRunOut()
    {
        ExpectError("[GameServer] Request 'fetch_profile' bị giới hạn tần suất. Vui lòng đợi 0.5s");
        Front.OnRequestThrottled += (key, _) => Heard.Add(key);
        GetUserProfileByUserId("me", null, null);
        // The cooldown is 10 seconds, so 0.5 remain, which is the number in the log line and in
        // the debug text.
        App.Skip(9.5);
        GetUserProfileByUserId("me", Ok, Error);
        Assert.Equal(["fetch_profile", "429 Request bị giới hạn tần suất"], Heard);
        Assert.Contains("[fetch_profile]\n  Cooldown: 10s\n  Can Request: False\n  Remaining: 0.5s\n\n", Throttler.GetDebugInfo());

        // Now exactly 10 seconds have passed, and the request must be let through at that limit.
        App.Skip(.5);
        GetUserProfileByUserId("me", null, null);
        Setting.enableRequestThrottling = false;
        GetUserProfileByUserId("me", null, null);
        // The first, the one after the cooldown and the one with throttling switched off; the
        // refused one was never sent.
        Assert.Equal(3, Sent.Count);
    }

    [Fact]
    public void WithoutAnAddressNothingIsSentAndTheCallerHearsOfIt()
    {
        ExpectError("No server address is set");
        // The session sets only serverUrl, so the testing environment has no address. The caller
        // hears status 0, as there is no answer from a server.
        IsTestingEnvironment = true;
        GetServerTime(time => Ok(time), Error);
        Settle();
        Assert.Empty(Sent);
        Assert.Equal(["0 No server address is set"], Heard);
    }
}
