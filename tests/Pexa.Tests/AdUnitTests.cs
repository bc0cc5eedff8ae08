/*
 * Checks single ad units, the notice hub AdCallback and the banner against a MuteMediation, which
 * notes the calls it gets. The tests play the mediation's part themselves: they raise loaded,
 * displayed, hidden, reward and paid notices by hand, in orders that include late, lost and
 * doubled ones. What comes back is collected in _heard, and what went out is read from
 * _mediation.Calls. Shows reach the mediation some frames after the request, so App.Run stands
 * between the two where that matters.
 */
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

public sealed class AdUnitTests : SdkSession
{
    private const EAdFormat Video = EAdFormat.RewardedVideo;
    /// <summary>
    /// Revenue is per impression and Ecpm per thousand, so .02 reads as an Ecpm of 20.
    /// </summary>
    private static readonly AdInfo s_ad = new("r", "Net", Revenue: .02);
    private readonly MuteMediation _mediation = new();
    private readonly List<string> _heard = [];

    /// <summary>
    /// The id is set before Init and must equal the "r" used in the notices, or the unit would not
    /// hear them.
    /// </summary>
    private T Unit<T>() where T : AdUnit, new()
    {
        var unit = new T();
        unit.SetAdId("r");
        unit.Init();
        return unit;
    }

    [Fact]
    public void AUnitFollowsTheMediationFromLoadToReward()
    {
        var unit = Unit<AdUnitRewarded>();
        _mediation.HoldsAd = true;
        Assert.False(unit.Show()); // it has never asked for one

        unit.Load(_ => _heard.Add("loaded"), _ => _heard.Add("failed"));
        // A failure does not end the unit's interest: the load that follows is still taken. Of two
        // loaded notices just the first reaches the callback, as the list below shows.
        AdCallback.OnAdLoadFailedEvent(Video, "r", new("No fill"));
        AdCallback.OnLoaded(Video, "r", s_ad); // the mediation has tried again by itself
        AdCallback.OnLoaded(Video, "r", s_ad);
        Assert.Equal((EAdUnitState.Loaded, 20, "Net"), (unit.State, unit.Ecpm, unit.NetworkName));

        Assert.True(unit.Show());
        // Callbacks set after Show are still in time, because the mediation is not asked to show
        // until a frame has run.
        unit.SetOnReceived(() => _heard.Add("reward"));
        unit.SetOnClose(() => _heard.Add("closed"));
        new EventBinding<AdFullscreenClosedEvent>(() => _heard.Add("event")).Listen();
        Assert.Equal(["load r"], _mediation.Calls);
        App.Run(.1f);
        Assert.Equal(["load r", "show r"], _mediation.Calls);

        AdCallback.OnAdDisplayedEvent(Video, "r", s_ad);
        AdCallback.OnAdHiddenEvent(Video, "r", s_ad);
        // The reward comes after the close and twice. It must be paid even so, and once.
        AdCallback.OnAdReceivedRewardEvent(Video, "r", default, s_ad);
        AdCallback.OnAdReceivedRewardEvent(Video, "r", default, s_ad);
        Assert.Equal(["failed", "loaded", "event", "closed", "reward"], _heard);
        // Closing leaves the state at Displayed until another load, while the price of the used ad
        // is gone.
        Assert.Equal((EAdUnitState.Displayed, 0), (unit.State, unit.Ecpm));
    }

    [Fact]
    public void TheCallbackOfAVideoWaitsForItsOwnCloseWhenTheLastOneWasLost()
    {
        var video = new RewardVideoDefault("r");
        App.Run(.1f);
        _mediation.HoldsAd = true;
        // The first round gets no hidden notice. Setting and showing the second must not fire the
        // old callback, and the single close at the end yields one "closed", not two.
        for (var round = 0; round < 2; round++)
        {
            video.SetOnClose(() => _heard.Add("closed"));
            Assert.True(video.Show(null));
            AdCallback.OnAdDisplayedEvent(Video, "r", s_ad);
            Assert.Empty(_heard);
        }
        AdCallback.OnAdHiddenEvent(Video, "r", s_ad);
        Assert.Equal(["closed"], _heard);
    }

    /// <summary>An ad that is seen lasts as long as the player looks at it. One that never appears is soon given up.</summary>
    [Fact]
    public void AnAdEndsOnlyWhenItClosesOrFailsOrTheNextIsShown()
    {
        var unit = Unit<AdUnitRewarded>();
        new EventBinding<AdFullscreenClosedEvent>(() => _heard.Add("event")).Listen();
        unit.Vacated += () => _heard.Add("free");
        _mediation.HoldsAd = true;
        unit.Load(null, null);
        Show();
        // No displayed notice arrives, so by eleven seconds the show has been given up and its
        // callback has run.
        App.Run(11);
        Assert.Equal(["event", "closed", "free"], Take());
        // When the ad appears late, its close still raises the event and frees the unit. "closed"
        // is missing, because that callback was used up when the show was given up.
        AdCallback.OnAdDisplayedEvent(Video, "r", s_ad); // after all
        AdCallback.OnAdHiddenEvent(Video, "r", s_ad);
        Assert.Equal(["event", "free"], Take());

        Show();
        AdCallback.OnAdDisplayedEvent(Video, "r", s_ad);
        // Once displayed, an ad has no such limit: 400 seconds pass without a word.
        App.Run(400);
        Assert.Empty(_heard);
        AdCallback.OnAdHiddenEvent(Video, "r", s_ad);
        Assert.Equal(["event", "closed", "free"], Take());

        Show();
        Assert.False(unit.Show()); // a double click
        AdCallback.OnAdDisplayedEvent(Video, "r", s_ad);
        // Closing by hand runs the callback and frees the unit but raises no closed event. The
        // Show after it proves that the unit can be used again.
        unit.CloseLast();
        Assert.Equal(["closed", "free"], Take());
        Show();

        void Show()
        {
            unit.SetOnClose(() => _heard.Add("closed"));
            Assert.True(unit.Show());
        }

        // Hands over what was heard and empties the list, so each check sees just what happened
        // since the last one.
        string[] Take()
        {
            string[] heard = [.. _heard];
            _heard.Clear();
            return heard;
        }
    }

    [Fact]
    public void AFloorPriceReachesTheMediationAndTheReport()
    {
        var unit = Unit<AdUnitRewardedDynamic>();
        unit.SetAutoRetry(false);
        unit.SetDynamicPrice(1.5f);
        AdCallback.OnLoaded(Video, "r", s_ad);
        Assert.Equal(["disable_auto_retries=true", "jC7Fp=1.5"], _mediation.Calls);
        // The report carries the floor that was asked for, 1.5, and not a price taken from the
        // ad's revenue. Single proves that the load made one step.
        Assert.Equal(1.5, Game.Steps.Single()["bid_price"]);
    }

    [Fact]
    public void TheDynamicProviderCanStopTheRetriesOfAUnit()
    {
        new RewardedProviderBfDynamic().DisableAutoRetry("r");
        Assert.Equal(["disable_auto_retries=true"], _mediation.Calls);
    }

    [Fact]
    public void NoticesGoToTheirUnitFirstAndPastFailures()
    {
        ExpectError("broken");
        // Registered first and heard last: handlers of the unit's own id go before those for any
        // id. The handler that throws comes before "own" and must not stop it.
        AdCallback.RegisterOnAdClickedEvent(AdCallback.ANY_ID, (_, ad) => _heard.Add("any " + ad.AdId));
        AdCallback.RegisterOnAdClickedEvent("r", static (_, _) => throw new InvalidOperationException("broken"));
        AdCallback.RegisterOnAdClickedEvent("r", (_, _) => _heard.Add("own"));
        AdCallback.OnAdClickedEvent(Video, "r", s_ad);
        AdCallback.OnAdClickedEvent(Video, "other", new("other"));
        Assert.Equal(["own", "any r", "any other"], _heard);
    }

    /// <summary>
    /// Late notices must not bring back a banner the game no longer wants. In "show paid destroy
    /// loaded" the loaded notice leads to a hide, and in "show buy loaded paid" both notices do,
    /// since ads were bought off in between. "show paid hide show" reuses the banner, so there is
    /// one create, while a show after destroy creates it again.
    /// </summary>
    [Theory]
    [InlineData("loaded", "hide", false)]
    [InlineData("show loaded", "create show show", false)]
    [InlineData("show paid hide show", "create show hide show", true)]
    [InlineData("show hide paid", "create show hide", false)]
    [InlineData("show paid destroy loaded", "create show destroy hide", false)]
    [InlineData("show destroy show", "create show destroy create show", false)]
    [InlineData("buy show", "hide", false)]
    [InlineData("show buy loaded paid", "create show hide hide", false)]
    public void TheBannerDoesWhatTheGameLastWished(string story, string calls, bool isShowing)
    {
        var banner = new BannerMax();
        banner.Init("b");
        foreach (var step in story.Split(' '))
        {
            if (step == "show") banner.Show();
            if (step == "hide") banner.Hide();
            if (step == "destroy") banner.DestroyBanner();
            if (step == "buy") Game.IsRemoveAds = true;
            if (step == "loaded") AdCallback.OnLoaded(EAdFormat.Banner, "b", new("b"));
            if (step == "paid") AdCallback.OnAdRevenuePaidEvent(EAdFormat.Banner, "b", new("b"));
        }
        // The width setting is left out of the comparison, so the rows list just what happens to
        // the banner itself.
        Assert.Equal((calls, isShowing),
            (string.Join(' ', _mediation.Calls.Where(static c => c != "adaptive_banner=true")), banner.IsBannerShowing));
    }
}
