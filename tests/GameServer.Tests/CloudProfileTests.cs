/*
 * Checks how the saved game and its copy on the server are kept in step, over launches that share
 * one RunningServer. A typical test makes progress with Launch, Reach and Buy, quits so that the
 * copy is uploaded, changes one side while the other is out of reach, and launches again to see
 * what the two became. An empty address plays without the server, so only the local save changes.
 * LoseTheSavedGame leaves the device id, by which the next launch finds its profile again. Where
 * traffic matters, TakeRequests gives the operations since its last call, so it is also called
 * just to clear them.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Pexa.GameServer;
using Vantle.Data.JObject;

namespace GameServerTests;

public sealed class CloudProfileTests : CloudSession
{
    private const int CoinsOfAPlate = 500;

    /// <summary>
    /// Takes the two steps of a shop purchase, the order and then its grant. The transaction id
    /// tells purchases apart: granting a known one again adds nothing.
    /// </summary>
    private static void Buy(string transactionId, string product = "coins_plate", IapGrantKind kind = IapGrantKind.ShopItem, int param = 0)
    {
        Player.BeginIapOrder(Order(product, kind, param));
        IapDeliveryService.Instance.Grant(transactionId, product, "shop");
    }

    private static PendingIapOrder Order(string product, IapGrantKind kind = IapGrantKind.ShopItem, int param = 0) =>
        PendingIapOrder.For(DataConfigCollection.Instance.GetShopItem(product)!, kind, "shop", param);

    [Fact]
    public void AsShippedTheGameTalksToNoServer()
    {
        Launch(address: "");
        Reach(5, 100);
        Run(1);
        App.Quit();
        Assert.False(Data.IsCloudSaveOn);
        // Looks through the log at all levels, and then for the device id, which would have been
        // written for a server.
        Assert.DoesNotContain(Enum.GetValues<LogLevel>().SelectMany(Logged), static line => line.Contains("[API]"));
        Assert.False(File.Exists(Files.InData("device-id")));
    }

    [Fact]
    public void AGameThatWasClosedAndThenLostComesBackWhole()
    {
        Launch();
        Run(1);
        Reach(40, 1234);
        Buy("t1");
        Data.Store.AutoActiveOffers();
        Data.QuestData.collection.itemIdx = 2;
        Data.MiscModel.data.musicOn = false;
        App.Quit(); // within the cooldown of the first push
        var userId = Player.userId;
        var store = Data.Store.data.ToJson();
        Assert.Equal(GameServer.Instance.UserId, userId);

        // A plain restart is the measure: it too lets the events catch up with the new level.
        Launch(address: "");
        // Taken after a launch without the server, so that both sides of the comparison have been
        // through one restart.
        var records = Records();
        // From here the progress can come only from the server: level 40 and 1234 + 500 coins.
        LoseTheSavedGame();
        Launch();
        Assert.Equal(
            new { Level = 40, Coins = 1234 + CoinsOfAPlate, UserId = userId },
            new { Level = Player.level, Coins = Player.coins, UserId = Player.userId });
        Assert.True(Player.IsIapGranted("t1"));
        Assert.False(Data.MiscModel.data.musicOn);
        Assert.Equal(2, Data.QuestData.collection.itemIdx);
        Assert.Equal(store, Data.Store.data.ToJson());
        Assert.Equal(records, Records());

        // Left out: the records that count sessions, draw opponents or open offers at a start.
        static string[] Records() =>
        [
            .. from record in Data.DataCollection.GetData()
               where record.Key is "Player" or "Settings" or "BattlePass"
               select ((JObjectData)record.Value).ToJson(),
        ];
    }

    /// <summary>
    /// The cloud copy has level 11, 1 coin and 500 seconds of play; the local one has 2 coins, so
    /// the coins tell which won. Level 10 loses in spite of its 900 seconds, and at level 11 the
    /// time decides: 490 loses to 500, 510 beats it.
    /// </summary>
    [Theory]
    [InlineData(10, 900, true)]
    [InlineData(12, 100, false)]
    [InlineData(11, 490, true)]
    [InlineData(11, 510, false)]
    public void TheHigherLevelWinsAndThenTheLongerPlayingTime(int localLevel, float localTime, bool cloudWins)
    {
        Launch();
        Reach(11, coins: 1, activeTime: 500);
        App.Quit();
        // Without the server, or this progress would replace the cloud copy it is to be compared
        // with.
        Launch(address: "");
        Reach(localLevel, coins: 2, activeTime: localTime);

        Launch();
        Assert.Equal(cloudWins ? (11, 1) : (localLevel, 2), (Player.level, Player.coins));
    }

    /// <summary>
    /// The first three oddities can still be read, so level 42 returns. With the others the copy
    /// cannot be parsed and the game starts at level 1, but it must leave that copy on the server
    /// as it is.
    /// </summary>
    [Theory]
    [InlineData("""Level":42""", """Level":42.0""", 42)]
    [InlineData("""Level":42""", """Level":41""", 42)]
    [InlineData("""coins":7""", """coins":7.0""", 42)]
    [InlineData("Level\":42", "Level\":\"many\"", 1)]
    [InlineData("PlayerInfo\":{", "PlayerInfo\":7,\"Other\":{", 1)]
    [InlineData("coins\":7", "coins\":\"many\"", 1)]
    public void AnOddValueInTheCloudCopyNeverLosesIt(string text, string odd, int level)
    {
        AllowErrors("Failed to parse user data");
        Launch();
        Reach(42, 7);
        App.Quit();
        Server.EditRecords(text, odd);
        // Each round runs long enough for an upload and then quits, the two moments at which a new
        // game at level 1 could overwrite the unreadable copy.
        for (var launch = 0; launch < 2; launch++)
        {
            LoseTheSavedGame();
            Launch();
            Run(25);
            App.Quit();
            Assert.Equal(level, Player.level);
        }
        // With the text put back, level 42 shows that the copy outlived both launches.
        Server.EditRecords(odd, text);
        LoseTheSavedGame();
        Launch();
        Assert.Equal(42, Player.level);
    }

    [Fact]
    public void ManySavesBecomeOnePushThatCarriesTheLastOfThem()
    {
        Launch();
        Run(1);
        // The first launch creates the profile and uploads it once, which starts the cooldown that
        // the following saves fall into.
        Assert.Equal(["get-profile 201", "update 200"], Server.TakeRequests());
        for (var coins = 1; coins <= 5; coins++)
        {
            Reach(5, coins);
            Run(1);
        }
        // Outlasts the cooldown, after which the five saves must have led to a single upload. The
        // restored 5 coins show that it carried the last of them.
        Run(16);
        Assert.Equal(["update 200"], Server.TakeRequests());
        LoseTheSavedGame();
        Launch();
        Assert.Equal(5, Player.coins);
    }

    [Fact]
    public void ExpiredTokensAreRotatedOrCostOneLoginAndOneRepeat()
    {
        ExpectError("[API] Access token expired!");
        AllowErrors("Log in first");
        Launch();
        Run(1);
        Server.TakeRequests();
        var first = Preferences.GetText(GameClientApi.PREFS_ACCESS_TOKEN);
        // After an hour the upload passes without a refusal, yet the stored access token is
        // another one afterwards. After 31 days the token is refused, which costs a login and a
        // repeat of the same upload.
        Assert.Equal(["update 200"], PushAfter(TimeSpan.FromHours(1)));
        Assert.NotEqual(first, Preferences.GetText(GameClientApi.PREFS_ACCESS_TOKEN));
        Assert.Equal(["update 401", "login 200", "update 200"], PushAfter(TimeSpan.FromDays(31)));

        // The same expiry, now met by a start. Reading the profile must survive the 401, or the
        // local level 2 would stand instead of the 5 on the server.
        Server.Skip(TimeSpan.FromDays(31));
        Reach(2, 0);
        Launch();
        // Only the first three count, since an upload may follow them.
        Assert.Equal(["user-profile 401", "login 200", "user-profile 200"], Server.TakeRequests().Take(3));
        Assert.Equal(5, Player.level);

        // Moves the server's clock, not the game's, then saves one coin more so that there is
        // something to upload.
        string[] PushAfter(TimeSpan time)
        {
            Server.Skip(time);
            Reach(5, Player.coins + 1);
            Run(21);
            return Server.TakeRequests();
        }
    }

    /// <summary>
    /// The cloud copy holds one plate, for "known". The local game has "known" and "offline"
    /// granted and a paid order still open. The import takes the cloud's 500 coins, adds 500 for
    /// "offline" and 500 for the open order, and skips "known": 1500 in all.
    /// </summary>
    [Fact]
    public void GoodsPaidForBesideTheCloudCopySurviveItsImportOnce()
    {
        Launch();
        Reach(30, 0);
        Buy("known");
        App.Quit();
        LoseTheSavedGame();

        Launch(address: "");
        Buy("known");
        Buy("offline");
        Player.noAds = true;
        Player.pendingIapOrders.Add(new() { productId = "coins_plate", transactionId = "not granted yet", shopItemId = 1 });
        Data.SaveNow();

        // The second launch would show a purchase that is added again at each start.
        for (var launch = 0; launch < 2; launch++)
        {
            Launch();
            Assert.Equal(
                new { Level = 30, Coins = 3 * CoinsOfAPlate, NoAds = true },
                new { Level = Player.level, Coins = Player.coins, NoAds = Player.noAds });
            Assert.Empty(Player.pendingIapOrders);
        }
    }

    /// <summary>
    /// The laptop buys three things while "ann" plays on without them, at level 40 ahead of the
    /// cloud's 30 or at level 20 behind it. With no sight, "ann" meets the cloud copy at its next
    /// start; otherwise a running game meets it, either while playing on or when it quits.
    /// </summary>
    [Theory]
    [InlineData(40, ""), InlineData(40, "late"), InlineData(20, "late"), InlineData(20, "at the end")]
    public void WhatWasBoughtOnAMachineThatFallsBehindReachesAllOthersOnce(int level, string sight)
    {
        AllowErrors("[API]");
        AllowErrors("Failed to get user profile");
        Launch();
        Reach(30, 0);
        App.Quit();
        // Both folders get the device id of "ann", so all three machines are one player to the
        // server.
        AddMachine("laptop");
        AddMachine("new");
        Launch("laptop");
        Buy("coins");
        Buy("no ads", "no_ads_kit", IapGrantKind.SpecialOffer, (int)IDs.Offer.offer_NoAdsBundle);
        Buy("pass", "battle_pass", IapGrantKind.BattlePass);
        var bought = Possessions();
        App.Quit();

        Launch(address: "");
        Reach(level, 0);
        if (sight.Length > 0)
        {
            // The start fails at a dead address, and only then is the real server put within
            // reach. Calls to it go through, while others are answered with status 0.
            Launch(address: "http://127.0.0.1:1");
            GameClientApi.Setting.serverUrl = Server.Address;
            Http.StandIn = call => call.Url.StartsWith(Server.Address) ? null : new(0);
            var isShown = false;
            IapDeliveryService.Instance.BeginPurchase(Order("coins_plate"), _ => isShown = true);
            Run(15); // home gives what a chest holds
            // Sets the coins back to 0 after the chest, so that the final comparison counts only
            // what was bought.
            Reach(level, 0);
            Run(25);
            // At level 40 the local game is ahead and takes over the purchases before it uploads.
            // At level 20 the cloud is ahead, so the running game is left as it is until it
            // reaches 40.
            Assert.Equal(level == 40, Player.noAds);
            Reach(40, Player.coins);
            if (sight == "late") Run(1);
            else App.Quit();
            Assert.Equal((true, false), (Player.noAds, isShown));
        }
        for (var start = 0; start < 2; start++)
        {
            // "ann" goes first, as it alone has level 40; "new" has nothing but the device id, and
            // "laptop" still has its older save. The second round would show anything added twice.
            foreach (var machine in (string[])["ann", "new", "laptop"])
            {
                Launch(machine);
                // The machine stands on both sides so that a failure names it.
                Assert.Equal((machine, 40, bought), (machine, Player.level, Possessions()));
                Run(1);
            }
        }

        static string Possessions() => $"{Player.coins} coins, no ads {Player.noAds}, items {string.Join(' ', Data.Store.IapIdsBought)}, "
            + $"pass {Data.DataCollection.battlePass.IsPremiumUnlocked} {Player.paidPasses.Count}";
    }

    /// <summary>
    /// The cloud copy is behind in three ways: it still lists the first transaction, holds an order
    /// that has since been granted, and has an earlier start for "no_ads". The import must bring
    /// back none of them.
    /// </summary>
    [Fact]
    public void AnOlderCopyOfThisGameRepeatsNoPurchaseAndReplacesNoOrder()
    {
        Launch();
        var now = Vantle.TimeHelper.GetNowTimestamp(utcTime: false);
        Player.BeginIapOrder(new() { productId = "no_ads", startedAt = now });
        Player.BeginIapOrder(new() { productId = "coins_pot", shopItemId = 2, startedAt = now });
        for (var i = 0; i < PlayerData.MAX_GRANTED_TX_KEPT; i++) Buy("t" + i);
        App.Quit();
        Launch(address: "");
        Player.BeginIapOrder(new() { productId = "no_ads", startedAt = now + 1 });
        // One id more than the list keeps pushes "t0" out of it. The import must not take "t0",
        // which the cloud still knows, for a new purchase; the unchanged coins show that.
        IapDeliveryService.Instance.Grant("another, for which the first is forgotten", "coins_pot", "shop");
        var coins = Player.coins;
        Launch();
        Assert.Equal((coins, now + 1), (Player.coins, Player.pendingIapOrders.Single().startedAt));
    }

    /// <summary>
    /// The cloud's list of transactions is full when the laptop adds a purchase of its own. "ann"
    /// then comes back from level 40 and must still receive that one, which makes the limit plus
    /// one.
    /// </summary>
    [Fact]
    public void APurchaseBeforeAHundredOthersIsNotTakenForOneOfThem()
    {
        Launch();
        for (var i = 0; i < PlayerData.MAX_GRANTED_TX_KEPT; i++) Buy("t" + i);
        App.Quit();
        AddMachine("laptop");
        Launch("laptop", address: "");
        Reach(30, 0);
        Buy("first here");
        Launch("laptop");
        App.Quit();

        Launch(address: "");
        Reach(40, 0);
        Launch();
        Assert.Equal(PlayerData.MAX_GRANTED_TX_KEPT + 1, Data.Store.IapIdsBought.Count);
    }

    [Fact]
    public void ACloudCopyThatTheStartMissedIsNotOverwritten()
    {
        AllowErrors("[API]");
        AllowErrors("Failed to get user profile");
        Launch();
        Reach(30, 7);
        App.Quit();
        Launch(address: "");
        Reach(3, 0);

        // The start misses the cloud copy at a dead address, then the real server comes within
        // reach of the running game.
        Launch(address: "http://127.0.0.1:1");
        GameClientApi.Setting.serverUrl = Server.Address;
        Http.StandIn = call => call.Url.StartsWith(Server.Address) ? null : new(0);
        Server.TakeRequests();
        Reach(4, 0);
        Run(60);
        App.Quit();
        // The game reads the copy once, finds level 30 ahead of its own 4, and uploads nothing,
        // not even when it quits. The next start then takes the copy over.
        Assert.Equal(["user-profile 200"], Server.TakeRequests());
        Assert.Equal(4, Player.level);

        Launch();
        Assert.Equal((30, 7), (Player.level, Player.coins));
    }

    /// <summary>
    /// With the tokens kept, the server still knows the player but has no profile; without them the
    /// login is gone too. Each case is met both by a running game and by a start.
    /// </summary>
    [Theory]
    [InlineData(true, true), InlineData(false, true), InlineData(true, false), InlineData(false, false)]
    public void ACopyThatTheServerHasLostIsMadeAnew(bool keepsTokens, bool whileTheGameRuns)
    {
        AllowErrors("[API]");
        AllowErrors("Failed to ");
        AllowErrors("Error 2 UserId"); // the new profile has a new one
        Launch();
        Reach(30, 7);
        Run(21);
        if (!whileTheGameRuns) App.Quit();
        Server.Forget(keepsTokens);
        if (!whileTheGameRuns) Launch();

        Reach(31, 8);
        // Leaves time for the failed upload and for a new profile. Level 31 can return after the
        // loss only if that profile was made and filled.
        Run(70);
        LoseTheSavedGame();
        Launch();
        Assert.Equal(31, Player.level);
    }

    [Fact]
    public void AnUploadThatTheServerAcceptsWithoutAWordIsNotRepeated()
    {
        AllowErrors("Failed to push user profile");
        Launch();
        Run(1);
        var uploads = 0;
        // Null lets a call go on to the server; only uploads are answered here, with a 200 and no
        // body.
        Http.StandIn = call =>
        {
            if (!call.Url.Contains("/update/")) return null;
            uploads++;
            return new(200);
        };
        Reach(5, 1);
        // Long enough for several cooldowns, so a game that took the empty answer for a failure
        // would upload again.
        Run(100);
        Assert.Equal(1, uploads);
    }

    [Fact]
    public void TwoPlayersSeeEachOtherInTheLeaderboard()
    {
        Launch("bob");
        Reach(25, 0);
        App.Quit();
        Launch();
        Player.userName = "Ann";
        Reach(21, 0);
        Run(21);
        Server.TakeRequests();

        List<bool> answers = [];
        GameServer.Instance.LoadLeaderboards(answers.Add);
        // Joins the request already under way. The third call, after the answer, is served from
        // the cached rows at once, so three answers cost one request.
        GameServer.Instance.LoadLeaderboards(answers.Add);
        RunUntil(() => answers.Count == 2);
        GameServer.Instance.LoadLeaderboards(answers.Add);
        Assert.Equal([true, true, true], answers);
        Assert.Equal(["global-leaderboards 200"], Server.TakeRequests());
        var rows = GameServer.Instance.CachedGlobalLeaderboardRecords;
        Assert.Equal([(1, 25f), (2, 21f)], rows.Select(static row => (row.Rank, row.Score)));
        Assert.Equal((Player.userId, "Ann"), (rows[1].Id, rows[1].Name));
        Assert.NotEmpty(rows[0].Name);

        // The rows of the last launch are there before the answer, and Bob keeps his made-up name.
        App.Quit();
        Launch();
        GameServer.Instance.LoadLeaderboards(answers.Add);
        // Read before any frame has run, so these rows come from the saved game.
        Assert.Equal(2, GameServer.Instance.CachedGlobalLeaderboardRecords.Count);
        RunUntil(() => answers.Count == 4);
        Assert.Equal(rows[0].Name, GameServer.Instance.CachedGlobalLeaderboardRecords[0].Name);
    }

    [Fact]
    public void TheDevelopersOptionsLookUpAndDeleteAProfile()
    {
        Launch();
        Reach(9, 0);
        var options = new ServerAPIOptions { LookupAlias = GameServer.Instance.Alias };
        options.GetServerTime();
        Run(1);
        Assert.Contains(Logged(LogLevel.Info), static line => line.StartsWith("[ServerAPI] User found by alias:\n"));
        Assert.Contains(Logged(LogLevel.Info), static line => line.StartsWith("[ServerAPI] Server Time: "));

        options.ResetAllThrottle();
        var server = Http.StandIn;
        Http.StandIn = static _ => new(200);
        options.PushMyProfile();
        Run(1);
        Http.StandIn = server;
        Assert.Contains("[ServerAPI] Push returned null", Logged(LogLevel.Warning));

        var userId = Player.userId;
        options.DeleteProfile();
        // Deleting ends by asking the game to quit. The next launch must find neither a local save
        // nor a cloud copy, and so begins at level 1 under another user id.
        RunUntil(static () => Application.QuitAsked);
        App.Quit();
        Launch();
        Assert.Equal(1, Player.level);
        Assert.NotEqual(userId, Player.userId);
    }
}
