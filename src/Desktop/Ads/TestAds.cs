using Engine;
using Pexa;
using Pexa.Advertisement.Max;

namespace Desktop.Ads;

/// <summary>Shows an ad, and completes with true if a reward was earned. Returns null when the ad cannot be shown.</summary>
/// <param name="format">An interstitial or a rewarded video.</param>
/// <param name="clicked">To be called when the player follows the ad.</param>
public delegate Task<bool>? AdPlayer(EAdFormat format, Action clicked);

/// <summary>
/// Stands in for the ad mediation. It loads in a moment; how an ad is then watched is up to <see cref="Play"/>: by a player
/// on screen, or as a test says.
/// </summary>
public sealed partial class TestAds : IAdMediation
{
    private static readonly AdError s_noFill = new("No fill");
    private readonly HashSet<string> _loaded = [];
    private bool _isPlaying;

    public AdPlayer Play { get; set; } = TestAdScreen.Watch;
    public float LoadSeconds { get; set; } = 1;
    /// <summary>False makes every load fail.</summary>
    public bool HasAds { get; set; } = true;

    /// <summary>Registers the game's ad service, with this stand-in as its mediation.</summary>
    public PexaAd_MaxMaster Plug()
    {
        var master = new PexaAd_MaxMaster();
        IGlobalService<IAdMediation>.Register(this);
        Scenes.Active.Add(new SceneObject("Ad service") { master, new KeepAcrossScenes() });
        return master;
    }

    // The stand-in needs no consent and has no settings.
    public void Start(MediationSettings settings, Action onInitialized) => NextFrame(onInitialized);
    public void SetExtraParameter(EAdFormat format, string adId, string key, string value) { }

    public bool IsReady(EAdFormat format, string adId) => _loaded.Contains(adId);
    public void Load(EAdFormat format, string adId) => LoadAsync(format, adId).Forget(nameof(TestAds));
    public void Show(EAdFormat format, string adId) => ShowAsync(format, adId).Forget(nameof(TestAds));

    private async Task LoadAsync(EAdFormat format, string adId)
    {
        await Frames.UnscaledSeconds(LoadSeconds); // advertisers do not wait for a game that stands still
        Answer(format, adId);
    }

    private void Answer(EAdFormat format, string adId)
    {
        if (HasAds && adId.Length > 0)
        {
            _loaded.Add(adId);
            AdCallback.OnLoaded(format, adId, Describe(format, adId));
        }
        else AdCallback.OnAdLoadFailedEvent(format, adId, s_noFill);
    }

    private async Task ShowAsync(EAdFormat format, string adId)
    {
        await Frames.Next();
        var ad = Describe(format, adId);
        if (!_loaded.Remove(adId) || _isPlaying || TryPlay(format, ad) is not { } watching)
        {
            AdCallback.OnAdDisplayFailedEvent(format, adId, new("Ad cannot be shown"), ad);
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
            AdCallback.OnAdHiddenEvent(format, adId, ad);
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

    private static void NextFrame(Action call) => PexaGo.Instance.InvokeDelay(call, 0);

    private static AdInfo Describe(EAdFormat format, string adId) =>
        new(adId, "Stall Goods", "stall-" + format.ToTrackingString(), format switch
        {
            EAdFormat.RewardedVideo => .02,
            EAdFormat.Interstitial => .012,
            _ => .0004,
        });
}
