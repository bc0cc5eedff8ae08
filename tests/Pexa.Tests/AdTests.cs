/*
 * Drives the ad service that TestAds plugs in from the request a game makes to the callback, the
 * reported steps and the banner object it leads to. A test first sets what TestAds holds (HasAds),
 * how a show ends (Play) and which remote values the game has, then calls Start, asks for an ad
 * and lets App.Run move time on. Play answers true for an ad watched to its end, false for one
 * left early and null for one that did not appear. Results are read from the two callback counters
 * and from Game.Steps and Game.Events.
 */
using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

/// <summary>The whole way, from the game's wish to the stand-in and back.</summary>
public sealed class AdTests : SdkSession
{
    private readonly TestAds _ads = new() { Play = (_, _) => Task.FromResult(true) };
    private readonly PexaAd_MaxMaster _service;
    /// <summary>
    /// xUnit builds a new instance for each case, so both counts begin at zero.
    /// </summary>
    private int _closed, _rewarded;

    public AdTests() => _service = _ads.Plug();

    /// <summary>
    /// The two seconds after Init give the first ads time to load. Tests that set HasAds, ids or
    /// IsRemoveAds for the start do so before calling this.
    /// </summary>
    private void Start()
    {
        _service.Init();
        App.Run(2);
    }

    private void ShowInterstitial() => _service.ShowInterstitial("win", () => _closed++);
    private void ShowVideo() => _service.ShowRewardedVideo("double", () => _rewarded++);

    [Theory]
    [InlineData("watched")]
    [InlineData("watched for a while")]
    [InlineData("broken off")]
    [InlineData("not shown after all")]
    [InlineData("broken at once")]
    [InlineData("none loaded")]
    [InlineData("paid for no ads")]
    [InlineData("no ids")]
    [InlineData("not started")]
    public void AnInterstitialCallsBackOnceHoweverItEnds(string outcome)
    {
        // Both outcomes that begin with "broken" throw out of Play, one after a frame and one in
        // the call itself. Each must end in a logged error and still call back.
        if (outcome.StartsWith("broken")) ExpectError("TestAds: System.InvalidOperationException");
        _ads.HasAds = outcome != "none loaded";
        Game.IsRemoveAds = outcome == "paid for no ads";
        // An empty unit table leaves the service without an interstitial id to load.
        if (outcome == "no ids") Game.Values["ad_max_data"] = """{"DefaultAdUnitData":{}}""";
        // Even "watched" takes the default arm and answers false, because closing an interstitial
        // calls back whatever Play says. The slowest arm needs three seconds, which the
        // five-second run below covers.
        _ads.Play = outcome switch
        {
            "watched for a while" => static async (_, _) => { await Frames.Seconds(3); return false; }
            ,
            "broken off" => static async (_, _) => { await Frames.Next(); throw new InvalidOperationException("The ad is gone"); }
            ,
            "broken at once" => static (_, _) => throw new InvalidOperationException("No pictures"),
            "not shown after all" => static (_, _) => null,
            _ => static (_, _) => Task.FromResult(false),
        };
        if (outcome != "not started") Start();
        ShowInterstitial();
        App.Run(5);
        // Exactly one: zero would leave the game waiting for good, and two would continue it
        // twice.
        Assert.Equal(1, _closed);
    }

    [Fact]
    public void TwoRequestsAtOnceAreBothAnswered()
    {
        Start();
        // The first request takes the loaded ad and its callback needs frames to arrive. The
        // second is answered inside its own call, so the count is already 1 before time has moved.
        ShowInterstitial();
        ShowInterstitial();
        Assert.Equal(1, _closed); // the second finds none left
        App.Run(1);
        Assert.Equal(2, _closed);
    }

    [Fact]
    public void AVideoPaysOnlyWhenItWasWatchedToItsEnd()
    {
        // Asked before Init, this must pay nothing, neither now nor once the service runs.
        ShowVideo();
        Start();
        _ads.Play = (_, _) => Task.FromResult(false);
        ShowVideo();
        // Besides ending the show, the two seconds let the next video load. Without them the
        // following request would fail for lack of an ad and prove nothing about Play's answer.
        App.Run(2);
        _ads.Play = (_, _) => null;
        ShowVideo();
        App.Run(2);
        Assert.Equal(0, _rewarded);

        _ads.Play = (_, _) => Task.FromResult(true);
        Game.IsRemoveAds = true; // videos are the player's own wish
        Assert.True(_service.IsRewardedVideoReady);
        ShowVideo();
        App.Run(2);
        Assert.Equal(1, _rewarded);
    }

    [Fact]
    public void AnInterstitialMayTakeAVideosPlaceAndPaysWhenItWasSeen()
    {
        Game.Values["compare_with_inter_when_show_rewarded_permission"] = "1";
        List<EAdFormat> shown = [];
        Start();
        // What Start loaded stays available, but nothing new arrives. So the first request uses up
        // the video and the second has just the interstitial left.
        _ads.HasAds = false;
        // The interstitial answers false and is paid for all the same: as a substitute it has to
        // be seen, not watched to its end.
        _ads.Play = (format, _) => { shown.Add(format); return Task.FromResult(format == EAdFormat.RewardedVideo); };
        ShowVideo();
        App.Run(.5f);
        ShowVideo();
        App.Run(.5f);
        Assert.Equal([EAdFormat.RewardedVideo, EAdFormat.Interstitial], shown);
        Assert.Equal(2, _rewarded);
    }

    /// <summary>
    /// Only "1" switches the substitute on here. "true" does not count as permission, so no show is
    /// tried and no show_fail is reported.
    /// </summary>
    [Theory]
    [InlineData("1", 1)]
    [InlineData("true", 0)]
    public void AnInterstitialThatIsNotDisplayedPaysNothing(string permission, int tries)
    {
        Game.Values["compare_with_inter_when_show_rewarded_permission"] = permission;
        // With an interstitial id alone no video can load, which forces the choice of a
        // substitute.
        Game.Values["ad_max_data"] = """{"DefaultAdUnitData":{"interstitialId":"i"}}""";
        _ads.Play = (_, _) => null;
        Start();
        ShowVideo();
        App.Run(2);
        Assert.Equal((0, tries), (_rewarded, Game.Steps.Count(static s => s["action_name"] is "show_fail")));
        // An interstitial is at hand in both cases, whether its display failed or it was not
        // tried.
        Assert.True(_service.IsInterstitialReady);
    }

    [Fact]
    public void OneAdCoversTheGameAtATime()
    {
        Start();
        // Three seconds keep the video open across the first check, at one second, and closed by
        // the second, at four.
        _ads.Play = static async (_, _) => { await Frames.Seconds(3); return true; };
        ShowVideo();
        ShowInterstitial();
        App.Run(1);
        // The interstitial is answered while the video still covers the game, and the video is not
        // paid yet. Anonymous objects compare by value, so a failure names the property that
        // differs.
        Assert.Equal(
            new { Closed = 1, Rewarded = 0, IsFullscreenAdsShowing = true },
            new { Closed = _closed, Rewarded = _rewarded, AdStatic.IsFullscreenAdsShowing });
        App.Run(3);
        Assert.Equal(
            new { Closed = 1, Rewarded = 1, IsFullscreenAdsShowing = false },
            new { Closed = _closed, Rewarded = _rewarded, AdStatic.IsFullscreenAdsShowing });
    }

    [Fact]
    public void TheBannerComesAndGoes()
    {
        Start();
        // Hiding comes again after destroying, so the last round also proves that a destroyed
        // banner can be shown anew. The count of 1 in each round rules out a second banner left in
        // the scene.
        foreach (var end in (Action[])[_service.HideBanner, _service.DestroyBanner, _service.HideBanner])
        {
            _service.ShowBanner();
            App.Run(.5f);
            Assert.Equal((true, 1), (_service.IsBannerShowing, Scenes.FindAll<TestBanner>().Count));
            end();
            App.Run(.5f);
            Assert.Equal((false, 0), (_service.IsBannerShowing, Scenes.FindAll<TestBanner>().Count));
        }
    }

    [Fact]
    public void MissesAreReportedAtMostEveryFiveSeconds()
    {
        Start();
        // With the two seconds of Start the misses fall at 2, 6, 10.8 and 11.2 seconds. The third
        // comes 4.8 seconds after the reported one and is dropped. The fourth comes 5.2 seconds
        // after it and passes, so a dropped miss does not restart the wait.
        foreach (var (wait, place) in ((float, string)[])[(0, "too early"), (4, "first"), (4.8f, "too soon"), (.4f, "second")])
        {
            App.Run(wait);
            AdStatic.RaiseAdShowFailNotReady(place, EAdFormat.RewardedVideo);
        }
        var misses = Game.Steps.Where(static s => s.GetValueOrDefault("network_error_info") is "not_ready").ToList();
        Assert.Equal(["first", "second"], misses.Select(static s => (string)s["placement"]));
        Assert.NotEqual(misses[0]["opportunity_id"], misses[1]["opportunity_id"]);
    }

    [Fact]
    public void FailedLoadsAreRepeatedEverMoreRarely()
    {
        _ads.HasAds = false;
        // Loads that take no time leave the waits between tries as the only thing that spaces the
        // requests: 2, 4, 8 and 16 seconds.
        _ads.Market.LoadSeconds = 0;
        _service.Init();
        App.Run(40);
        var requests = Game.Steps.Count(static s => s["action_name"] is "request" && s["ad_format"] is "interstitial");
        Assert.Equal(5, requests); // after 0, 2, 6, 14 and 30 seconds
        _ads.HasAds = true;
        // This reaches second 65. If the wait doubles again to 32 seconds, the next try falls at
        // 62 and finds an ad.
        App.Run(25);
        Assert.True(_service.IsInterstitialReady);
    }

    [Fact]
    public void TheStepsOfOneChanceShareAnId()
    {
        Start();
        // Drops the steps of the first loads, so that the list below holds nothing but this one
        // show.
        Game.Events.Clear();
        ShowVideo();
        App.Run(.5f);
        var steps = Game.Steps.ToList();
        // The next chance opens before the old show ends. Hence "opportunity" shares its id with
        // the "request" after it, and not with "show" and "show_success".
        Assert.Equal(["show", "show_success", "opportunity", "show_end", "request"], steps.Select(static s => (string)s["action_name"]));
        Assert.Equal("double", steps[0]["placement"]);
        Assert.Equal(steps[0]["opportunity_id"], steps[1]["opportunity_id"]);
        Assert.Equal(steps[2]["opportunity_id"], steps[4]["opportunity_id"]);
        Assert.NotEqual(steps[0]["opportunity_id"], steps[2]["opportunity_id"]);
        // Single also fails when the same impression is reported twice, which would count its
        // revenue double.
        Assert.Equal(.02, Game.Events.Single(static e => e.Name == "paid_ad_impression").Parameters["value"]);
    }
}
