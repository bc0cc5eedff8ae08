/*
 * Launches the real game against servers that answer badly, and checks what is left of the
 * player's progress. The first test saves progress through the regular server of CloudSession,
 * then launches the same data folder at a BrokenServer or at a port that refuses. The second
 * leaves the game's settings alone and calls Http directly.
 */
using LiveOps;

namespace GameServerTests;

public sealed class BadServerTests : CloudSession
{
    private const string Down = "down";

    [Theory]
    [InlineData(0, Down)]
    [InlineData(200, BrokenServer.Silent)]
    [InlineData(200, BrokenServer.HalfABody)]
    [InlineData(401, "")]
    [InlineData(500, "Sorry")]
    [InlineData(200, "")]
    [InlineData(200, "<html>")]
    [InlineData(200, "{}")]
    [InlineData(200, """{"_id":null,"Level":99,"PlayerInfo":null,"GameDatas":null}""")]
    [InlineData(200, """{"Level":99,"GameDatas":{"Player":{"level":1,"coins":0}}}""")]
    [InlineData(200, """{"Level":99,"GameDatas":{"Player":[],"Settings":{"musicOn":false}}}""")]
    public void NoAnswerStopsTheGameOrHarmsIt(int status, string body)
    {
        AllowErrors("[API]");
        AllowErrors("Failed to ");
        Launch();
        Reach(2, 345); // at home, but before any gift
        var userId = GameServer.Instance.UserId;

        using var broken = new BrokenServer(status, body);
        // A silent request stays open, so waiting for it between frames would hold the game's
        // clock still. Here the clock runs on, and the start may take 12 of its seconds instead of
        // 3.
        var isSilent = body == BrokenServer.Silent;
        Launch(address: body == Down ? "http://127.0.0.1:1" : broken.Address, waitsForAnswers: !isSilent);
        Assert.InRange(Time.RealNow, 0, isSilent ? 12 : 3);
        var answers = 0;
        GameServer.Instance.LoadLeaderboards(_ => answers++);
        Run(70);
        App.Quit();

        Assert.Equal("Home", Scenes.Active.Name);
        Assert.Equal(
            new { Level = 2, Coins = 345, MusicOn = true },
            new { Level = Player.level, Coins = Player.coins, MusicOn = Data.MiscModel.data.musicOn });
        Assert.Equal(userId, GameServer.Instance.UserId);
        // A failed request must still call back, and once only; the silent one is still open after
        // 70 seconds.
        Assert.Equal(isSilent ? 0 : 1, answers);
        Assert.InRange(broken.Requests, 0, 10);
    }

    /// <summary>
    /// 'é' takes two bytes in UTF-8: 3 of them make 6 bytes, while 33 &lt;&lt; 20 make 66 MiB,
    /// which must end as status 0 without a body.
    /// </summary>
    [Theory]
    [InlineData(3, 200)]
    [InlineData(33 << 20, 0)]
    public void AnAnswerOfReasonableSizeIsReadWhateverItCallsItsEncoding(int length, int status)
    {
        Launch(address: "");
        Http.StandIn = null;
        using var server = new BrokenServer(200, new('é', length));
        HttpResult? answer = null;
        Read().Forget("Reading");
        RunUntil(() => answer != null);
        Assert.Equal((status, status == 200 ? "ééé" : ""), (answer!.Status, answer.Body));

        async Task Read() => answer = await Http.SendAsync(new("GET", server.Address));
    }
}
