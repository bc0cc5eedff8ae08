/*
 * Answers the mediation's banner calls. CreateBanner loads an ad into _loaded through Answer, and
 * ShowBanner takes it out and builds the strip; from then on hiding and showing only switch that
 * object off and on.
 */
using Engine;
using Pexa;
using Pexa.Advertisement.Max;

namespace Desktop.Ads;

// The banner loads once and pays once, when it is first seen.
public sealed partial class TestAds
{
    private SceneObject? _banner;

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
        // Drops an ad that was loaded but not shown yet, too.
        _loaded.Remove(adId);
        _banner?.DestroyNow();
        _banner = null;
    }
}
