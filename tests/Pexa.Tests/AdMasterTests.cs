/*
 * Tests how the ad master chooses a provider and its ad units, and how ads, revenue and tracking
 * steps are reported. A test fills the remote values in Game and the preferences first, then calls
 * Start, and lets App run past the waiting times. MuteMediation writes down the calls it gets, and
 * AdCallback plays the part of its answers. The last two tests need no master: they check a
 * tracking step and the text encryption on their own.
 */
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

public sealed class AdMasterTests : SdkSession
{
    private readonly MuteMediation _mediation = new();
    private readonly PexaAd_MaxMaster _master = new();

    /// <summary>
    /// The master has to be in the active scene before a test calls Init, as a component would be
    /// in the game.
    /// </summary>
    public AdMasterTests() => Scenes.Active.Add(new SceneObject { _master });

    private void Start()
    {
        _master.Init();
        App.Run(.1f);
    }

    /// <summary>
    /// The wish beats the remote name, which beats the preference, but a remote default gives way
    /// to the preference, as the fourth row shows. The number 4 is accepted in place of a name. The
    /// last row has a strategy that returns null, so the default unit "i" loads.
    /// </summary>
    [Theory]
    [InlineData("", "", null, "i")]
    [InlineData("", "MaxBidfloorSuper", null, "super")]
    [InlineData("", "4", "", "super")]
    [InlineData("MaxBidfloorSuper", "maxdefault", "", "super")]
    [InlineData("MaxBidfloorSuper", "Admob", "", "i")]
    [InlineData("", "MaxDefault", "MaxBidfloorSuper", "super")]
    [InlineData("", "MaxBidfloorDynamic", "", "i")] // its share is of no use
    public void TheGamesWishGoesBeforeTheRemoteOneAndThatBeforeThePreference(string preference, string remote, string? wish, string loads)
    {
        _master.Strategies[EAdProvider.MaxBidfloorSuper] = static _ => new AdMaxDefault().Configure(new() { interstitialId = "super" });
        _master.Strategies[EAdProvider.MaxBidfloorDynamic] = static _ => null;
        _master.useOverrideAdProvider = true;
        Preferences.Set("ad_provider_key", preference);
        Game.Values["ad_provider_key"] = remote;
        Start();
        new OverrideAdProviderEvent(wish).Raise();
        // A null wish does not end the waiting: there is no provider after 19 seconds, and one has
        // loaded two seconds later. With any other wish, the choice is made within 2.5 seconds.
        App.Run(wish == null ? 19 : .5f);
        Assert.Null(_master.Provider);
        App.Run(2);
        Assert.Equal("load " + loads, _mediation.Calls[0]);
        // This holds for the "super" rows too, because their strategy is an AdMaxDefault with
        // another interstitial id.
        Assert.Equal("max_default", Game.Properties["ad_provider"]);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ broken")]
    [InlineData("""{"DefaultAdUnitData":null}""")]
    public void WithoutRemoteAdUnitsTheShippedOnesServe(string data)
    {
        ExpectError("RemoteConfig data fetch timeout.");
        AllowErrors("[Ads] ");
        // The fetch never completes, so the master waits for its timeout. Nothing loads by 19
        // seconds, and both shipped units are requested by 22. The three rows show that unusable
        // data leads to the same units.
        Game.IsDataFetched = false;
        Game.Values["ad_max_data"] = data;
        Start();
        App.Run(19);
        Assert.Empty(_mediation.Calls);
        App.Run(3);
        Assert.Equal(["load test-interstitial", "load test-video"], _mediation.Calls);
    }

    [Fact]
    public void AServiceStartsOnceAndAsksAgainForAnInterstitialThatNeverCame()
    {
        var started = 0;
        var option = new AdServiceInitOption();
        option.SetOnInitialized(() => started++);
        _master.Init(option);
        // Start calls Init a second time, which must neither run the callback nor load the ads
        // again.
        Start();
        App.Run(61);
        Assert.Equal(1, started);
        // The mediation never answers, so after about a minute the interstitial is requested once
        // more. The rewarded video is not, within this time.
        Assert.Equal(["load i", "load r", "load i"], _mediation.Calls);
    }

    [Theory]
    [InlineData("MaxBidfloorSuper")]
    [InlineData("MaxBidfloorDynamic")]
    public void AMediationThatRefusesItsSwitchesStillServesAllFormats(string strategy)
    {
        _mediation.Refuses = ["disable_auto_retries", "disable_b2b_ad_unit_ids", "adaptive_banner"];
        Game.Values["ad_provider_key"] = strategy;
        const string Units = """{"DefaultId":"i","BidfloorIds":["dear"]}""";
        // Three dollar signs make three braces the mark of an insertion. The single and double
        // braces of the JSON stay as they are.
        Game.Values["ad_max_data"] = $$$"""
            {"BidfloorConfig":{"Interstitial":{{{Units}}},"Rewarded":{"DefaultId":"r"},"Banner":"b"},
            "BidfloorDynamicConfig":{"Interstitial":{{{Units}}},"Rewarded":{"DefaultId":"r"},"Banner":"b"}}
            """;
        Game.Values["ad_unit_floor_table"] = "INTER,dear,20";
        Start();
        _master.ShowBanner();
        _mediation.HoldsAd = true;
        AdCallback.OnLoaded(EAdFormat.Interstitial, "i", new("i"));
        App.Run(5);
        // The calls with an equals sign are left out of the comparison. What remains must come in
        // this order, with the dearer interstitial after the default units and the banner.
        Assert.Equal(["load i", "load r", "create", "show", "load dear"], _mediation.Calls.Where(static call => !call.Contains('=')));
    }

    [Fact]
    public void AServiceThatWasStartedWithoutItsAdUnitsStartsWithThem()
    {
        ExpectError("Config is null");
        AllowErrors("already registered"); // a game has only one service
        var (super, dynamic) = (new AdService_MaxBidfloorSuper(), new AdService_MaxBfDynamic());
        // The first round has no config and loads nothing. It sets the units at its end, so the
        // second round loads two for each service, which makes 4. The third must add none, as both
        // have started.
        foreach (var calls in (int[])[0, 4, 4])
        {
            super.Init();
            dynamic.Init();
            App.Run(.1f);
            Assert.Equal(calls, _mediation.Calls.Count(static call => call.StartsWith("load")));
            super.config = new() { Interstitial = new() { DefaultId = "i" }, Rewarded = new() { DefaultId = "r" } };
            dynamic.config = new() { Interstitial = new() { DefaultId = "i" }, Rewarded = new() { DefaultId = "r" } };
        }
    }

    [Fact]
    public void RevenueIsReportedWithItsPlace()
    {
        Start();
        _master.ShowRewardedVideo("double", null);
        AdInfo banner = new("b", "Admob bidding", Revenue: .0004), video = new("r", "admob", Revenue: .0123);
        foreach (var (format, ad) in ((EAdFormat, AdInfo)[])[(EAdFormat.Banner, banner),
            (EAdFormat.RewardedVideo, video), (EAdFormat.Interstitial, new("i"))])
        {
            AdCallback.OnLoaded(format, ad.AdId, ad);
            AdCallback.OnAdRevenuePaidEvent(format, ad.AdId, ad);
        }
        // The banner pays first, yet the property holds the video's .0123, written with eight
        // decimals.
        Assert.Equal("0.01230000", Game.Properties["first_ad_revenue"]);
        // The place "double" was given for the rewarded video. The interstitial after it carries
        // it too, while the banner has none.
        Assert.Equal(["banner AM-Converted ", "rewarded_video admob double", "interstitial  double"], Game.Events
            .Where(static e => e.Name == "ad_impression")
            .Select(static e => $"{e.Parameters["ad_format"]} {e.Parameters["ad_network"]} {e.Parameters["placement"]}"));
    }

    [Fact]
    public void AStepSendsOnlyWhatIsSet()
    {
        ExpectError("already contains key: note");
        new TrackingScript_AdTrack { placement = "", value = .00012 }.AddAdditionalInfo("note", "old")
            .AddAdditionalInfo("note", "").Track();
        // The placement is missing, and the second "note" raises the expected error without adding
        // another key. The first three keys are sent although the test does not set them.
        Assert.Equal(["action_name", "ad_format", "status_internet", "value", "note"], Game.Steps.Single().Keys);
    }

    [Fact]
    public void AHiddenTextComesBackWithItsPassword()
    {
        var hidden = AdEnc.Encrypt("chả giò", "word");
        // Equal input gives different results, so something random goes into each. Decrypt gets
        // only the text and the password, so the hidden text must carry whatever else it needs.
        Assert.NotEqual(hidden, AdEnc.Encrypt("chả giò", "word"));
        Assert.Equal("chả giò", AdEnc.Decrypt(hidden, "word"));
        // The text is valid Base64, but its 31 bytes are refused with an error that names the
        // argument.
        Assert.Throws<ArgumentException>("cipherText", () => AdEnc.Decrypt(Convert.ToBase64String(new byte[31]), "word"));
    }
}
