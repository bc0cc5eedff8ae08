using System.Globalization;
using Engine;
using Pexa;
using Pexa.Advertisement.Max;

namespace Desktop.Ads;

/// <summary>Plays an ad. The task ends with it and tells whether a reward was earned; it is null when the ad cannot be shown.</summary>
/// <param name="format">An interstitial or a rewarded video.</param>
/// <param name="clicked">To be called when the player follows the ad.</param>
public delegate Task<bool>? AdPlayer(EAdFormat format, Action clicked);

/// <summary>
/// Stands in for the ad mediation. <see cref="Market"/> decides which loads fill and at what price; <see cref="Play"/> decides
/// how an ad is watched: by a player on screen, or as a test says.
/// </summary>
public sealed class TestAds : IAdMediation
{
    private static readonly AdError s_noFill = new("No fill");
    private readonly Dictionary<string, AdInfo> _loaded = [];
    private readonly Dictionary<string, double> _askedFloors = [];
    private readonly RandomSource _chance = new(Dice.NewSeed());
    private bool _isPlaying;
    private SceneObject? _banner;

    public AdPlayer Play { get; set; } = TestAdScreen.Watch;
    public TestAdMarket Market { get; } = Services.StandInFile.Read<TestAdMarket>(nameof(TestAdMarket));
    /// <summary>When false, every load fails.</summary>
    public bool HasAds { get; set; } = true;
    /// <summary>After so many more questions whether an ad is ready, the one that is asked for has expired. Null for never.</summary>
    public int? QuestionsUntilExpiry { get; set; }

    /// <summary>Gives the game its ad service, with this mediation behind it.</summary>
    public PexaAd_MaxMaster Plug()
    {
        var master = new PexaAd_MaxMaster();
        IGlobalService<IAdMediation>.Register(this);
        Scenes.Active.Add(new SceneObject("Ad service") { master, new KeepAcrossScenes() });
        return master;
    }

    // The stand-in needs no consent and no segments, and the floor is the only switch that it knows.
    public void Start(MediationSettings settings, Action onInitialized) => NextFrame(onInitialized);
    public void SetSegments(MediationSegments segments) { }
    public void SetExtraParameter(string key, string value) { }

    public void SetExtraParameter(EAdFormat format, string adId, string key, string value)
    {
        if (key == AdUnitDynamic.FloorParameter) _askedFloors[adId] = double.Parse(value, CultureInfo.InvariantCulture);
    }

    public void ShowDebugger() => SdkDebugger.ShowStringInfo("Test ads", ClassUtility.GetStringDebugData(Market));

    public bool IsReady(EAdFormat format, string adId)
    {
        if (QuestionsUntilExpiry-- == 0) _loaded.Remove(adId);
        return _loaded.ContainsKey(adId);
    }

    public void Load(EAdFormat format, string adId) => LoadAsync(format, adId).Forget(nameof(TestAds));
    public void Show(EAdFormat format, string adId) => ShowAsync(format, adId).Forget(nameof(TestAds));

    private async Task LoadAsync(EAdFormat format, string adId)
    {
        // Unscaled, because advertisers do not wait for a paused game.
        await Frames.UnscaledSeconds(Market.LoadSeconds + _chance.Range(0f, Market.ExtraLoadSeconds));
        if (Happens(Market.SilenceShare)) return;
        if (Happens(Market.LoadFailureShare)) AdCallback.OnAdLoadFailedEvent(format, adId, new("Network error"));
        else Answer(format, adId);
    }

    private void Answer(EAdFormat format, string adId)
    {
        var floor = _askedFloors.GetValueOrDefault(adId, Market.UnitFloors.GetValueOrDefault(adId));
        if (HasAds && adId.Length > 0 && Market.Bid(format, floor) is { } price)
        {
            _loaded[adId] = new(adId, Market.Network, "stall-" + format.ToTrackingString(), price / 1000);
            AdCallback.OnLoaded(format, adId, _loaded[adId]);
        }
        else AdCallback.OnAdLoadFailedEvent(format, adId, s_noFill);
    }

    private async Task ShowAsync(EAdFormat format, string adId)
    {
        await Frames.UnscaledSeconds(Market.ShowSeconds);
        _loaded.Remove(adId, out var ad);
        if (Happens(Market.SilenceShare)) return;
        if (ad == null || _isPlaying || Happens(Market.ShowFailureShare) || TryPlay(format, ad) is not { } watching)
        {
            AdCallback.OnAdDisplayFailedEvent(format, adId, new("Ad cannot be shown"), ad ?? new(adId));
            return;
        }
        _isPlaying = true;
        AdCallback.OnAdDisplayedEvent(format, adId, ad);
        AdCallback.OnAdRevenuePaidEvent(format, adId, ad);
        try
        {
            if (await watching && format == EAdFormat.RewardedVideo) AdCallback.OnAdReceivedRewardEvent(format, adId, new("reward", 1), ad);
        }
        finally
        {
            _isPlaying = false;
            if (!Happens(Market.LostCloseShare)) AdCallback.OnAdHiddenEvent(format, adId, ad);
        }
    }

    /// <summary>An ad that throws while it opens counts as one that cannot be shown, because the game waits for an answer.</summary>
    private Task<bool>? TryPlay(EAdFormat format, AdInfo ad)
    {
        try { return Play(format, () => AdCallback.OnAdClickedEvent(format, ad.AdId, ad)); }
        catch (Exception error)
        {
            Log.Exception(error, nameof(TestAds));
            return null;
        }
    }

    private bool Happens(float share) => share > 0 && _chance.Value <= share;

    private static void NextFrame(Action call) => PexaGo.Instance.InvokeDelay(call, 0);

    // The banner loads once and pays once, when it is first seen.

    public void CreateBanner(string adId) => NextFrame(() => Answer(EAdFormat.Banner, adId));

    public void ShowBanner(string adId)
    {
        if (_banner.IsAlive()) _banner.SetActive(true);
        else if (_loaded.Remove(adId, out var ad))
        {
            _banner = TestBanner.Show(() => AdCallback.OnAdClickedEvent(EAdFormat.Banner, adId, ad));
            NextFrame(() => AdCallback.OnAdRevenuePaidEvent(EAdFormat.Banner, adId, ad));
        }
    }

    public void HideBanner(string adId) => _banner?.SetActive(false);

    public void DestroyBanner(string adId)
    {
        _loaded.Remove(adId);
        _banner?.DestroyNow();
        _banner = null;
    }
}
