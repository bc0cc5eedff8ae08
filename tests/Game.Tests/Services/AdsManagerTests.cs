/*
 * Checks when AdsManager shows interstitials and reward videos, and when it calls back whoever
 * asked. Start plugs in a TestAds, whose Market sets prices, failures and closes that are never
 * reported. Interstitial and Video ask for an ad with a callback that raises _done, while the Play
 * hook notes each format in _shown. The tests compare both after set spans of game time, so
 * requests and runs depend on their order.
 */
using Analytics;
using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;
using Vantle.Service;
using Vantle.UI;

namespace GameTests;

public sealed class AdsManagerTests : PlayerSession
{
    /// <summary>Remote values with the ids of the ads, and with leave for interstitials to take a video's place.</summary>
    private sealed class AdIds : IRemoteValueService
    {
        public Task<bool> FetchAsync() => Task.FromResult(true);
        public Task ActivateAsync() => Task.CompletedTask;
        public string? Find(string key) => key switch
        {
            "ad_max_data" => """{"DefaultAdUnitData":{"interstitialId":"i","rewardedVideoId":"r","bannerId":"b"}}""",
            CompareWithInterWhenShowRewardedPermission.RemoteConfigKey => "1",
            _ => null,
        };
        /// <summary>
        /// Names the keys that Find answers, so a key added there belongs here too.
        /// </summary>
        public IEnumerable<string> Keys => ["ad_max_data", CompareWithInterWhenShowRewardedPermission.RemoteConfigKey];
    }

    /// <summary>
    /// Formats in the order in which they were played. An ad that fails to show leaves no entry.
    /// </summary>
    private readonly List<EAdFormat> _shown = [];
    /// <summary>
    /// What Play answers: whether the player watched the ad to its end.
    /// </summary>
    private bool _watches = true;
    /// <summary>
    /// Counts callbacks of interstitials and videos alike. For an interstitial it means that the
    /// game may go on, for a video that it pays.
    /// </summary>
    private int _done;

    private TestAds _ads = null!;

    /// <summary>
    /// A price of 30 lets an interstitial take the place of a video, as the tests that pass it
    /// assert.
    /// </summary>
    private void Start(double interstitialPrice = 12)
    {
        _ads = new()
        {
            Play = (format, _) =>
            {
                _shown.Add(format);
                return Task.FromResult(_watches);
            },
        };
        // Set before plugging, because the ads are loaded while PlugAds runs.
        _ads.Market.InterstitialPrice = interstitialPrice;
        PlugAds(App, _ads);
    }

    /// <summary>Starts an ad service, and waits until its ads are loaded.</summary>
    internal static void PlugAds(HeadlessApp app, TestAds ads)
    {
        RFirebase.Service = new ReportBook();
        RFirebaseRemote.Service = new AdIds();
        ads.Plug();
        FirebaseManager.Instance.Init();
        Assert.False(Data.IsRemoveAds); // the player is known before the first ad
        app.Run(3);
    }

    private void Interstitial(bool always = false) => AdsManager.ShowInterstitial(() => _done++, "FA_WinLevel", "Inter Level 1", always);
    private void Video() => AdsManager.ShowRewardVideo(() => _done++, "double");

    [Fact]
    public void WithoutAnAdServiceTheGameGoesOn()
    {
        App.Step();
        // Without a service an interstitial calls back at once, or the game would wait for ever
        // after a level.
        Interstitial();
        Assert.Equal(1, _done);
        Video();
        Assert.Equal(1, _done); // nothing was watched
        App.Find("Toast");
    }

    [Fact]
    public void InterstitialsKeepTheirDistance()
    {
        Start();
        Time.Scale = 0; // as behind a popup
        Interstitial();
        App.Run(.5f);
        // A notice comes before the ad: after half a second it stands there, and nothing has
        // played yet.
        App.Find("AdBreak");
        Assert.Empty(_shown);
        // A request during the notice is answered at once and without an ad of its own. The first
        // one calls back after its ad, which makes two callbacks for one ad.
        Interstitial();
        Assert.Equal(1, _done);
        App.Run(1);
        Assert.Equal((2, 1, 1), (_done, _shown.Count, AdsManager.countInterstitialAdsShownInSession));
        Time.Scale = 1;

        App.Run(2);
        // Too soon after the last ad, so the callback comes alone. The next request shows an ad
        // all the same, because always sets the interval aside.
        Interstitial();
        Assert.Equal((3, 1), (_done, _shown.Count));
        Interstitial(always: true);
        App.Run(2);
        Assert.Equal((4, 2), (_done, _shown.Count));
        App.Run(Data.RemoteConfig.AdsInterval);
        Interstitial();
        App.Run(2);
        Assert.Equal((5, 3), (_done, _shown.Count));

        App.Run(Data.RemoteConfig.AdsInterval);
        // Bought freedom from ads outranks even always: the callback comes, but no ad.
        Data.PlayerModel.NoAds = true;
        Interstitial(always: true);
        Assert.Equal((6, 3), (_done, _shown.Count));
    }

    /// <summary>Neither taps nor the Escape key reach the game before the ad is seen, or has failed.</summary>
    [Theory]
    [InlineData(false, false, false), InlineData(false, true, false), InlineData(true, false, false), InlineData(true, true, false)]
    [InlineData(false, false, true)]
    public void NothingIsHeardWhileAnAdIsOnItsWay(bool isVideo, bool fails, bool wasLastCloseLost)
    {
        Start();
        if (wasLastCloseLost)
        {
            // The close of this first ad is never reported, so a tap has to end it. What follows
            // then shows that the next ad still blocks input as it should.
            _ads.Market.LostCloseShare = 1;
            Interstitial();
            App.Run(2);
            App.Tap(Vector2.One * 300);
            Assert.Equal(1, _done);
            App.Run(Data.RemoteConfig.AdsInterval);
            _ads.Market.LostCloseShare = 0;
            // The counts below are for the second ad only.
            _shown.Clear();
        }
        _ads.Market.ShowSeconds = 1;
        _ads.Market.ShowFailureShare = fails ? 1 : 0;
        var taps = 0;
        var root = new Root();
        var popup = new Popup { btnBack = new JustButton() };
        var button = new JustButton { Clicked = () => taps++ };
        // The popup is so large that the tap at 300, 300 lands on its button, while Escape would
        // close it.
        Scenes.Active.Add(Ui.Screen("Game").With([root, Ui.Box("Popup", 3000, 3000).With([popup, new Image(), button])]));
        root.PushPanelToTop(popup);
        App.Run(1);
        if (isVideo) Video();
        else Interstitial();
        // Both spans end shortly before the ad: nothing has played after .9 seconds for a video or
        // 1.6 for an interstitial, and half a second more is enough for either.
        for (var end = Time.UnscaledNow + (isVideo ? .9 : 1.6); Time.UnscaledNow < end;)
        {
            App.Tap(Vector2.One * 300);
            App.PressKey(Key.Escape);
        }
        // Anonymous objects compare by value and name each number when the assertion fails.
        Assert.Equal(new { Taps = 0, Displayed = true, ShownCount = 0 }, new { Taps = taps, popup.Displayed, ShownCount = _shown.Count });
        App.Run(.5f);
        App.Tap(Vector2.One * 300);
        App.PressKey(Key.Escape);
        // Exactly one tap counts, so those made during the wait were dropped and not kept for
        // later.
        Assert.Equal(
            new { Taps = 1, Displayed = false, ShownCount = fails ? 0 : 1 },
            new { Taps = taps, popup.Displayed, ShownCount = _shown.Count });
        // Only a player who asked for a video is told of the failure. A failed interstitial passes
        // in silence.
        Assert.Equal(isVideo && fails, Sees("Toast"));
    }

    [Fact]
    public void WhoeverWantsAVideoIsToldWhenAnInterstitialFailsInItsPlace()
    {
        Start(interstitialPrice: 30);
        Video();
        App.Run(1);
        Assert.Equal([EAdFormat.Interstitial], _shown);
        App.Run(2);
        _ads.Market.ShowFailureShare = 1;
        // Makes sure that the toast below comes from the second request.
        Assert.False(Sees("Toast"));
        Video();
        App.Run(1);
        Assert.True(Sees("Toast"));
    }

    [Fact]
    public void AnInterstitialInAVideosPlacePaysOnceAlsoIfItsCloseIsNeverReported()
    {
        Start(interstitialPrice: 30);
        _ads.Market.LostCloseShare = 1;
        // Three rounds, so that a second payment for an earlier ad would upset the count of a
        // later one.
        for (var paid = 0; paid < 3; paid++)
        {
            Video();
            App.Run(65);
            // Even after 65 seconds the ad is shown but not paid: (1, 0) in the first round. The
            // tap then brings the payment.
            Assert.Equal((paid + 1, paid), (_shown.Count, _done));
            App.Tap(Vector2.One * 300);
            Assert.Equal(paid + 1, _done);
        }
        Assert.All(_shown, static format => Assert.Equal(EAdFormat.Interstitial, format));
    }

    private sealed class Root : PanelRoot;
    private sealed class Popup : PanelController;

    [Fact]
    public void AVideoPaysOnlyWhenItWasWatched()
    {
        Start();
        var completed = 0;
        AdsManager.onRewardedAdsCompleted += () => completed++;
        _watches = false;
        Video();
        App.Run(2);
        Assert.Equal((0, 1), (_done, _shown.Count));
        _watches = true;
        Video();
        App.Run(2);
        // Two videos were played, but only the watched one pays, raises the event and counts for
        // the session.
        Assert.Equal((1, 2, 1, 1), (_done, _shown.Count, completed, AdsManager.countRewardedAdsShownInSession));
        Assert.Equal(.02f, Data.MiscModel.data.firstRewardValue);
    }
}
