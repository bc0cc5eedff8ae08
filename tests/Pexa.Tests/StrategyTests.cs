/*
 * Runs the three ad strategies with the shipped remote values against simulated ads whose market,
 * failures and playing time each test sets. Start selects a strategy, initializes the master and
 * lets the first loads finish; Pass then moves time on. Results are read from the tracked events,
 * through Requests and PaidPrices, and from the callbacks. Changes to Game.Values must come before
 * Start, since the strategy is set up from them there.
 */
using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

/// <summary>The three strategies with the shipped remote values, against the test ads.</summary>
public sealed class StrategyTests : SdkSession
{
    /// <summary>
    /// By default an ad ends at once and counts as watched; tests that need playing time replace
    /// Play.
    /// </summary>
    private readonly TestAds _ads = new() { Play = static (_, _) => Task.FromResult(true) };
    private readonly PexaAd_MaxMaster _master;

    public StrategyTests()
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        // The console level is static and would otherwise stay silent for later tests. It is
        // restored when the app stops, which happens in the inherited Dispose.
        Engine.App.Stopped += static () => Log.ConsoleLevel = LogLevel.Info;
        _master = _ads.Plug();
        var shipped = GeneralJson.Parse(Assets.LoadText("sheets/RemoteValues")!);
        // Replaces the small default record of the game by the shipped one, so these tests also
        // fail if the shipped values are broken.
        foreach (var key in (string[])["ad_max_data", "ad_unit_floor_table"]) Game.Values[key] = shipped[key]!.ToString();
    }

    /// <summary>
    /// The parameters are objects, and "is" compares the text. With == on an object the references
    /// would be compared.
    /// </summary>
    private IEnumerable<string> Requests => Game.Steps
        .Where(static step => step["action_name"] is "request" && step["ad_format"] is "interstitial")
        .Select(static step => (string)step["ad_unit_id"]);

    /// <summary>
    /// The event holds the revenue of one impression, so 0.012 becomes a price of 12 for a
    /// thousand. Rounding to one decimal removes the noise of floating-point numbers.
    /// </summary>
    private IEnumerable<double> PaidPrices =>
        Game.Events.Where(static e => e.Name == "ad_impression").Select(static e => Math.Round((double)e.Parameters["value"] * 1000, 1));

    private void Start(string strategy)
    {
        Game.Values["ad_provider_key"] = strategy;
        _master.Init();
        App.Run(10);
    }

    /// <summary>
    /// Steps of a quarter second make long waits affordable. Time may overshoot by less than one
    /// step, and zero or a negative number runs nothing.
    /// </summary>
    private void Pass(float seconds)
    {
        for (var passed = 0f; passed < seconds; passed += .25f) App.Step(.25f);
    }

    /// <summary>
    /// The two numbers are the prices expected for interstitial and video with the market
    /// unchanged; the banner brings 0.4 in all three.
    /// </summary>
    [Theory]
    [InlineData("MaxDefault", 12, 20)]
    [InlineData("MaxBidfloorSuper", 25, 40)]
    [InlineData("MaxBidfloorDynamic", 26.6, 42.2)]
    public void EachStrategyServesAllFormatsAtTheBestPriceThatItFinds(string strategy, double interstitial, double video)
    {
        Start(strategy);
        var callbacks = 0;
        _master.ShowInterstitial("win", () => callbacks++);
        App.Run(.2f);
        _master.ShowRewardedVideo("double", () => callbacks++);
        App.Run(.2f);
        _master.ShowBanner();
        App.Run(.2f);
        Assert.Equal([interstitial, video, .4], PaidPrices);
        // Two callbacks, from interstitial and video; the banner takes none.
        Assert.Equal((2, true), (callbacks, _master.IsBannerShowing));
    }

    [Fact]
    public void RoundsWalkDownTheirWindowAndAreRepeatedAsOftenAsAllowed()
    {
        // Below the lowest floor of 15, so the units with 40, 25 and 15 all fail and only the
        // default unit can fill.
        _ads.Market.InterstitialMarketPrice = 13;
        Start("MaxBidfloorSuper");
        Assert.Equal(["test-interstitial", "inter-40", "inter-25", "inter-15"], Requests);
        Pass(600);
        // One request for the default unit, and four rounds of three floors: 13 in all. Ten
        // minutes leave room for a fifth round, which must not come.
        Assert.Equal(1 + 3 * 4, Requests.Count());
    }

    [Fact]
    public void AStageIsRepeatedAsOftenAsAllowedAndTheCountOfAdsChoosesTheNext()
    {
        _ads.Market.InterstitialMarketPrice = 13;
        Start("MaxBidfloorDynamic");
        Pass(300);
        // Here the three requests of the stage are made three times, so 10 with the default unit.
        Assert.Equal(1 + 3 * 3, Requests.Count());

        // Sets the count just below the next stage; showing one ad raises it to 3. After that come
        // the default unit and only two more requests.
        AdMaxBfDynamic.Instance!.InterstitialDebug!.SetAdStackCount(2);
        Game.Events.Clear();
        _master.ShowInterstitial("win", null);
        Pass(300);
        Assert.Equal(1 + 2, Requests.Count());
        // The new count is stored, and only for the format that was shown: no video has been seen,
        // so its key does not exist.
        Assert.Equal(("3", false), (Preferences.GetText("bf_ultra_interstitial_ad_count"), Preferences.Has("bf_ultra_rewarded_ad_count")));
    }

    /// <summary>
    /// Plays thousands of random rounds with failing loads, failing shows, missing answers and lost
    /// closes. However these combine, each interstitial callback must run once and each watched
    /// video must pay once.
    /// </summary>
    [Theory]
    [InlineData("MaxDefault")]
    [InlineData("MaxBidfloorSuper")]
    [InlineData("MaxBidfloorDynamic")]
    public void WhateverTheMediationDoesCallbacksRunOnceAndLoadingRecovers(string strategy)
    {
        const int Rounds = 4000;
        AllowErrors("Interstitial is not ready");
        // A fixed seed makes a failing run repeatable. Adding or moving a draw changes all that
        // follow.
        var chance = new RandomSource(7);
        // One counter for each interstitial asked for, so that a callback that runs twice can't
        // hide one that never runs.
        var closes = new List<int>();
        var watched = 0;
        var paid = 0;
        var isPlaying = false;
        var market = _ads.Market;
        market.LoadFailureShare = market.ShowFailureShare = .25f;
        market.SilenceShare = market.LostCloseShare = .1f;
        _ads.Play = async (format, _) =>
        {
            isPlaying = true;
            await Frames.UnscaledSeconds(chance.Range(0f, 15));
            isPlaying = false;
            // Only a video can be watched to its end here, and about half are. The count is raised
            // by the ad itself, independently of the reward callback it is later compared with.
            var isWatched = format == EAdFormat.RewardedVideo && chance.Value < .5f;
            if (isWatched) watched++;
            return isWatched;
        };
        Start(strategy);

        for (var round = 0; round < Rounds; round++)
        {
            // In about one round of twenty loads take 300 seconds longer, which spans many rounds,
            // so late answers meet newer requests.
            market.ExtraLoadSeconds = chance.Value < .05f ? 300 : 2;
            // Taken before the counter is added, and declared inside the loop so that each
            // callback keeps its own index.
            var index = closes.Count;
            if (chance.Value < .5f)
            {
                while (isPlaying) App.Step(.25f); // nobody can wish for a video below an ad
                _master.ShowRewardedVideo("double", () => paid++);
            }
            else
            {
                closes.Add(0);
                _master.ShowInterstitial("win", () => closes[index]++);
            }
            // About a quarter of the draws are negative and let no time pass, so the next call
            // follows in the same frame.
            Pass(chance.Range(-4, 12));
        }
        // Ends all faults and leaves time to recover. What is not ready after this would be stuck
        // for good.
        market.LoadFailureShare = market.ShowFailureShare = market.SilenceShare = market.ExtraLoadSeconds = market.LostCloseShare = 0;
        Pass(400);
        _master.ShowInterstitial("win", null); // nobody has told that the last one was closed
        Pass(400);

        // Counts ads that were not ready or failed to show as well: the game has to go on in those
        // cases too.
        Assert.All(closes, static count => Assert.Equal(1, count));
        Assert.Equal(watched, paid);
        // Guards against a run in which nothing was watched, where comparing zero with zero would
        // pass.
        Assert.InRange(paid, 20, Rounds);
        Assert.True(_master.IsInterstitialReady && _master.IsRewardedVideoReady);
    }

    /// <summary>Until it is shown, an ad is asked several times whether it is ready. It may expire before each question.</summary>
    [Theory]
    [InlineData("MaxDefault")]
    [InlineData("MaxBidfloorSuper")]
    [InlineData("MaxBidfloorDynamic")]
    public void AnAdMayExpireInTheMomentOfItsShow(string strategy)
    {
        AllowErrors("Interstitial is not ready");
        Game.Values["ad_max_data"] = Game.Values["ad_max_data"].Replace("BidfloorIds", "None"); // else another ad takes its place
        Start(strategy);
        var (closes, videoEnds) = (0, 0);
        // The reward callback does not run for an expired video, so the end of a video is counted
        // by its closed event instead.
        new EventBinding<AdFullscreenClosedEvent>(e => videoEnds += e.Format == EAdFormat.RewardedVideo ? 1 : 0).Listen();
        // Moves the expiry one question further each time, from before the first question to after
        // the seventh.
        for (var moment = 0; moment < 8; moment++)
        {
            _ads.QuestionsUntilExpiry = moment;
            _master.ShowInterstitial("win", () => closes++);
            App.Run(.5f);
            // One more close for each show, whether the ad was seen or had expired.
            Assert.Equal(moment + 1, closes);
            _ads.QuestionsUntilExpiry = moment;
            _master.ShowRewardedVideo("double", null);
            App.Run(.5f);
            Assert.Equal(moment + 1, videoEnds);
            _ads.QuestionsUntilExpiry = null;
            // Longer than the 64 seconds between late retries, so the next ad is surely loaded.
            Pass(70);
            Assert.True(_master.IsInterstitialReady && _master.IsRewardedVideoReady);
        }
    }

    /// <summary>The next one comes anyway: by the load under way, the retry after a failure, or the close of the last.</summary>
    [Theory]
    [InlineData("MaxDefault")]
    [InlineData("MaxBidfloorSuper")]
    [InlineData("MaxBidfloorDynamic")]
    public void AskingForAnInterstitialThatIsNotReadyStartsNoLoad(string strategy)
    {
        AllowErrors("Interstitial is not ready");
        Game.Values["ad_max_data"] = Game.Values["ad_max_data"].Replace("BidfloorIds", "None"); // else another is ready while one is seen
        // With no ads from the start the first load fails, and the wait before a retry can be
        // examined.
        _ads.HasAds = false;
        Start(strategy);
        AssertAskingLoadsNothing("in the wait before a retry");
        _ads.HasAds = true;
        // Steps on until the retry is requested, which stops the clock while that load is still
        // under way.
        var loads = Requests.Count();
        while (Requests.Count() == loads) App.Step(.1f);
        AssertAskingLoadsNothing("during a load");
        Pass(20);
        _ads.Play = static async (_, _) =>
        {
            await Frames.UnscaledSeconds(5);
            return true;
        };
        Assert.True(_master.ShowInterstitial("win", null));
        // No frame has run since the show, so the ad has been accepted but is not yet on screen.
        AssertAskingLoadsNothing("before the ad is seen");
        App.Run(1);
        AssertAskingLoadsNothing("while it is seen");
        Pass(20);
        Assert.True(_master.IsInterstitialReady);

        void AssertAskingLoadsNothing(string moment)
        {
            var (before, closes) = (Requests.Count(), 0);
            // All six calls run within one frame. Each returns false and still runs its callback
            // at once, so a game that waits for the close is not held up.
            for (var call = 0; call < 6; call++) Assert.False(_master.ShowInterstitial("win", () => closes++));
            // The moment is part of the comparison only to name the failing case.
            Assert.Equal((moment, 6, before), (moment, closes, Requests.Count()));
        }
    }

    [Theory]
    [InlineData("MaxDefault")]
    [InlineData("MaxBidfloorSuper")]
    [InlineData("MaxBidfloorDynamic")]
    public void AnAdWhoseCloseIsNeverReportedBlocksNoOther(string strategy)
    {
        _ads.Market.LostCloseShare = 1;
        Start(strategy);
        var (closed, paid) = (0, 0);
        // Units that stayed blocked by their missing close would be used up before the last round.
        for (var round = 0; round < 12; round++) // more than there are units
        {
            Assert.True(_master.IsInterstitialReady && _master.IsRewardedVideoReady);
            _master.ShowInterstitial("win", () => closed++);
            _master.ShowRewardedVideo("double", () => paid++);
            Pass(70);
        }
        // The callback of an interstitial whose close was lost runs when the next one is shown,
        // and the twelfth has no successor. Rewards don't wait for the close, so all twelve are
        // paid.
        Assert.Equal((11, 12), (closed, paid));
    }

    /// <summary>
    /// The last number is the most requests for one unit in 1200 seconds. One chain of retries at
    /// 64 seconds makes about 19, and loading once a minute adds 20. A second chain would add about
    /// 19 more and exceed both 25 and 45.
    /// </summary>
    [Theory]
    [InlineData("MaxDefault", 1, 45)] // these two also load once a minute
    [InlineData("MaxDefault", 130, 45)]
    [InlineData("MaxBidfloorSuper", 1, 45)]
    [InlineData("MaxBidfloorSuper", 130, 45)]
    [InlineData("MaxBidfloorDynamic", 1, 25)]
    [InlineData("MaxBidfloorDynamic", 130, 25)]
    public void HoweverLongAdsAreOpenAnOutageIsMetWithOneChainOfRetriesForEachUnit(string strategy, float adSeconds, int most)
    {
        AllowErrors("Interstitial is not ready");
        _ads.Play = async (_, _) =>
        {
            await Frames.UnscaledSeconds(adSeconds);
            return true;
        };
        Start(strategy);
        for (var ad = 0; ad < 12; ad++)
        {
            // Six ads are shown normally, then the outage begins while the game keeps asking.
            _ads.HasAds = ad < 6;
            if (ad % 2 == 0) _master.ShowInterstitial("win", null);
            else _master.ShowRewardedVideo("double", null);
            Pass(adSeconds + 8);
        }
        Assert.False(_master.IsInterstitialReady || _master.IsRewardedVideoReady);
        // Leaves only requests made in the outage, with no more shows to disturb the count.
        Game.Events.Clear();
        Pass(1200);
        var requests = Game.Steps.Where(static step => step["action_name"] is "request").CountBy(static step => step["ad_unit_id"]);
        Assert.All(requests, unit => Assert.InRange(unit.Value, most - 10, most)); // one in 64 seconds, after the first few
        // Assert.All passes on an empty list, so this makes sure that both formats at least kept
        // trying.
        Assert.True(requests.Count() >= 2);
    }

    [Fact]
    public void AdsLoadWithinAMinuteAfterTheGameAllowsThem()
    {
        var game = new Permission();
        // Registered before Start and refusing at first. Videos are not bound by it and must load
        // as usual.
        ServiceLocator.Global.Register<IAdInterstitialLoadPermission>(game);
        Start("MaxBidfloorDynamic");
        Pass(300);
        Assert.Equal((false, true), (_master.IsInterstitialReady, _master.IsRewardedVideoReady));
        game.CanLoad = true;
        // No call tells the SDK of the change, so it has to find out by itself within this time.
        Pass(70);
        Assert.True(_master.IsInterstitialReady);
    }

    private sealed class Permission : IAdInterstitialLoadPermission
    {
        public bool CanLoad { get; set; }
    }

    /// <summary>
    /// Each case damages one text of a record and names the strategy that should then run and
    /// whether interstitials remain. A missing section makes the strategy fall back to max_default.
    /// An empty default id keeps the strategy but costs the interstitials, and a damaged floor
    /// table costs neither. Videos are ready in all cases.
    /// </summary>
    [Theory]
    [InlineData("MaxDefault", "ad_max_data", "DefaultAdUnitData", "Other", "max_default", true)]
    [InlineData("MaxBidfloorSuper", "ad_max_data", "BidfloorConfig", "Other", "max_default", true)]
    [InlineData("MaxBidfloorDynamic", "ad_max_data", "\"Banner\"", "\"Other\"", "max_default", true)]
    [InlineData("MaxDefault", "ad_max_data", "test-interstitial", "", "max_default", false)]
    [InlineData("MaxBidfloorSuper", "ad_max_data", "test-interstitial", "", "max_bidfloor_super", false)]
    [InlineData("MaxBidfloorDynamic", "ad_max_data", "test-interstitial", "", "max_bidfloor_dynamic", false)]
    [InlineData("MaxBidfloorSuper", "ad_unit_floor_table", ",", ";", "max_bidfloor_super", true)]
    public void AWrongRecordCostsOneLineAndNoMoreAdsThanItMust(
        string strategy, string key, string right, string wrong, string runs, bool hasInter)
    {
        AllowErrors("DefaultId is null or empty");
        Game.Values[key] = Game.Values[key].Replace(right, wrong);
        Start(strategy);
        Assert.Equal((runs, hasInter, true), (Game.Properties["ad_provider"], _master.IsInterstitialReady, _master.IsRewardedVideoReady));
        // Warnings and errors are counted together: one damaged record may give one line in total,
        // not one for each load.
        Assert.Single(Logged(LogLevel.Warning).Concat(Logged(LogLevel.Error)));
    }

    [Fact]
    public void APriceThatIsNoNumberIsNeverSent()
    {
        // Changes two numbers in the dynamic strategy's record. The only request left is the one
        // for the default unit, so no unit with a computed price is asked.
        Game.Values["ad_max_data"] = Game.Values["ad_max_data"].Replace("1.2", "1").Replace("\"WaitingTime\": 1", "\"WaitingTime\": -1");
        Start("MaxBidfloorDynamic");
        Assert.Equal(["test-interstitial"], Requests);
    }
}
