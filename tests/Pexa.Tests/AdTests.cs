using Desktop.Ads;
using Pexa;
using Pexa.Advertisement.Max;

namespace PexaTests;

public sealed class AdTests : IDisposable
{
    /// <summary>What the game tells the SDK, and hears from it.</summary>
    private sealed class Game : IRemoteConfig, IFirebaseTracking, IRemoveAdsStatus
    {
        public readonly Dictionary<string, string> Values = new()
        {
            ["ad_max_data"] = """{"DefaultAdUnitData":{"interstitialId":"i","rewardedVideoId":"r","bannerId":"b"}}""",
        };
        public readonly List<(string Name, Dictionary<string, object> Parameters)> Events = [];

        public bool IsDataFetched { get; set; } = true;
        public bool IsRemoveAds { get; set; }
        public string GetRemoteConfigData(string key, string defaultValue) => Values.GetValueOrDefault(key, defaultValue);
        public void LogEvent(string eventName, IReadOnlyList<(string Name, object Value)> parameters) =>
            Events.Add((eventName, parameters.ToDictionary(static p => p.Name, static p => p.Value)));
        public void SetUserProperty(string propertyName, string propertyValue) { }
    }

    private readonly HeadlessApp _app = new();
    private readonly Game _game = new();
    private readonly TestAds _ads = new() { Play = (_, _) => Task.FromResult(true) };
    private readonly PexaAd_MaxMaster _service;
    private int _closed, _rewarded;

    public AdTests()
    {
       
        ServiceLocator.Global.Register<IRemoteConfig>(_game).Register<IFirebaseTracking>(_game).Register<IRemoveAdsStatus>(_game);
        _service = new(_ads);
    }

    public void Dispose() => _app.Dispose();

    private void Start()
    {
        _service.Init();
        _app.Run(2);
    }

    private void ShowInterstitial() => _service.ShowInterstitial("win", () => _closed++);
    private void ShowVideo() => _service.ShowRewardedVideo("double", () => _rewarded++);

    [Theory]
    [InlineData("watched")]
    [InlineData("watched for a while")]
    [InlineData("broken off")]
    [InlineData("not shown after all")]
    [InlineData("none loaded")]
    [InlineData("paid for no ads")]
    [InlineData("no ids")]
    [InlineData("not started")]
    public void AnInterstitialCallsBackOnceHoweverItEnds(string outcome)
    {
        _ads.HasAds = outcome != "none loaded";
        _game.IsRemoveAds = outcome == "paid for no ads";
        if (outcome == "no ids") _game.Values.Clear();
        _ads.Play = outcome switch
        {
            "watched for a while" => static async (_, _) => { await Frames.Seconds(3); return false; },
            "broken off" => static async (_, _) => { await Frames.Next(); throw new InvalidOperationException("The ad is gone"); },
            "not shown after all" => static (_, _) => null,
            _ => static (_, _) => Task.FromResult(false),
        };
        if (outcome != "not started") Start();
        ShowInterstitial();
        _app.Run(5);
        Assert.Equal(1, _closed);
    }

    [Fact]
    public void TwoRequestsAtOnceAreBothAnswered()
    {
        Start();
        ShowInterstitial();
        ShowInterstitial();
                Assert.Equal(1, _closed); // the second finds none left
        _app.Run(1);
        Assert.Equal(2, _closed);
    }

    [Fact]
    public void AVideoPaysOnlyWhenItWasWatchedToItsEnd()
    {
        ShowVideo();
        Start();
        _ads.Play = (_, _) => Task.FromResult(false);
        ShowVideo();
        _app.Run(2);
        _ads.Play = (_, _) => null;
        ShowVideo();
        _app.Run(2);
        Assert.Equal(0, _rewarded);

        _ads.Play = (_, _) => Task.FromResult(true);
        _game.IsRemoveAds = true; // videos are the player's own wish
        Assert.True(_service.IsRewardedVideoReady);
        ShowVideo();
        _app.Run(2);
        Assert.Equal(1, _rewarded);
    }

    [Fact]
    public void AnInterstitialMayTakeAVideosPlaceAndPaysWhenItWasSeen()
    {
        _game.Values["compare_with_inter_when_show_rewarded_permission"] = "1";
        List<EAdFormat> shown = [];
        Start();
        _ads.HasAds = false;
        _ads.Play = (format, _) => { shown.Add(format); return Task.FromResult(format == EAdFormat.RewardedVideo); };
        ShowVideo();
        _app.Run(.5f);
        ShowVideo();
        _app.Run(.5f);
        Assert.Equal([EAdFormat.RewardedVideo, EAdFormat.Interstitial], shown);
        Assert.Equal(2, _rewarded);
    }

    [Fact]
    public void FailedLoadsAreRepeatedEverMoreRarely()
    {
        _ads.HasAds = false;
        _ads.LoadSeconds = 0;
        _service.Init();
        _app.Run(40);
        var requests = _game.Events.Count(static e => e.Parameters["action_name"] is "request" && e.Parameters["ad_format"] is "interstitial");
        Assert.Equal(5, requests); // after 0, 2, 6, 14 and 30 seconds
        _ads.HasAds = true;
        _app.Run(25);
        Assert.True(_service.IsInterstitialReady);
    }

    [Fact]
    public void TheStepsOfOneChanceShareAnId()
    {
        Start();
        _game.Events.Clear();
        ShowVideo();
        _app.Run(.5f);
        var steps = _game.Events.Where(static e => e.Name == "ad_track").Select(static e => e.Parameters).ToList();
        Assert.Equal(["show", "show_success", "opportunity", "show_end", "request"], steps.Select(static s => (string)s["action_name"]));
        Assert.Equal("double", steps[0]["placement"]);
        Assert.Equal(steps[0]["opportunity_id"], steps[1]["opportunity_id"]);
        Assert.Equal(steps[2]["opportunity_id"], steps[4]["opportunity_id"]);
        Assert.NotEqual(steps[0]["opportunity_id"], steps[2]["opportunity_id"]);
        Assert.Equal(.02, _game.Events.Single(static e => e.Name == "paid_ad_impression").Parameters["value"]);
    }
}
