using Engine;
using Pexa;
using Pexa.Advertisement.Max;

namespace Desktop.Ads;

/// <summary>Ends with the ad, telling whether a reward was earned. None when the ad cannot be shown.</summary>
/// <param name="format">An interstitial or a rewarded video.</param>
/// <param name="clicked">To be called when the player follows the ad.</param>
public delegate Task<bool>? AdPlayer(EAdFormat format, Action clicked);

/// <summary>
/// Stands in for the ad mediation. It loads in a moment; how an ad is then watched is up to <see cref="Play"/>: by a player
/// on screen, or as a test says.
/// </summary>
public sealed class TestAds : IAdMediation
{
    private readonly HashSet<string> _loaded = [];
    private IAdListener _listener = null!;
    private SceneObject? _banner;

    public AdPlayer Play { get; set; } = TestAdScreen.Watch;
    public float LoadSeconds { get; set; } = 1;
    /// <summary>Off for a day without advertisers: every load fails.</summary>
    public bool HasAds { get; set; } = true;

    public Task StartAsync(IAdListener listener)
    {
        _listener = listener;
        return Frames.Next();
    }

    public bool IsReady(EAdFormat format, string adId) => _loaded.Contains(adId);
    public void Load(EAdFormat format, string adId) => LoadAsync(format, adId).Forget(nameof(TestAds));
    public void Show(EAdFormat format, string adId) => ShowAsync(format, adId).Forget(nameof(TestAds));

    private async Task LoadAsync(EAdFormat format, string adId)
    {
        await Frames.Seconds(LoadSeconds);
        if (!HasAds)
        {
            _listener.OnLoadFailed(format, adId, new("No fill"));
            return;
        }
        _loaded.Add(adId);
        _listener.OnLoaded(format, Describe(format, adId));
    }

    private async Task ShowAsync(EAdFormat format, string adId)
    {
        await Frames.Next();
        var ad = Describe(format, adId);
        if (!_loaded.Remove(adId) || Play(format, () => _listener.OnClicked(format, ad)) is not { } watching)
        {
            _listener.OnDisplayFailed(format, ad, new("Ad is not ready"));
            return;
        }
        _listener.OnDisplayed(format, ad);
        _listener.OnRevenuePaid(format, ad);
        try
        {
            if (await watching) _listener.OnReceivedReward(ad);
        }
        finally { _listener.OnHidden(format, ad); }
    }

    public void ShowBanner(string adId)
    {
        if (_banner.IsAlive()) _banner.SetActive(true);
        else if (HasAds) ShowFirstBanner(adId).Forget(nameof(TestAds));
    }

    public void HideBanner(string adId) => _banner?.SetActive(false);

    private async Task ShowFirstBanner(string adId)
    {
        var ad = Describe(EAdFormat.Banner, adId);
        _banner = TestBanner.Show(() => _listener.OnClicked(EAdFormat.Banner, ad));
        await Frames.Next();
        _listener.OnLoaded(EAdFormat.Banner, ad);
        if (_banner.ActiveSelf) _listener.OnRevenuePaid(EAdFormat.Banner, ad);
    }

    private static AdInfo Describe(EAdFormat format, string adId) => new(adId, "Stall Goods", "stall-" + format.ToTrackingString(), format switch
    {
        EAdFormat.RewardedVideo => .02,
        EAdFormat.Interstitial => .012,
        _ => .0004,
    });
}
