namespace Pexa.Advertisement.Max;

/// <summary>
/// The outside service that finds ads and shows them. It answers on the main thread in a later frame, never inside a call:
/// each load ends in one loaded or load-failed notice, each show in one hidden or display-failed notice. A shown ad is used up.
/// </summary>
public interface IAdMediation
{
    /// <summary>Ends when ads can be loaded.</summary>
    Task StartAsync(IAdListener listener);

    // Interstitials and rewarded videos, by the id of an ad unit.
    bool IsReady(EAdFormat format, string adId);
    void Load(EAdFormat format, string adId);
    void Show(EAdFormat format, string adId);

    /// <summary>Puts the banner at the bottom centre; it is loaded on first need.</summary>
    void ShowBanner(string adId);
    /// <summary>Harmless when there is none.</summary>
    void HideBanner(string adId);
}

/// <summary>What the mediation tells of an ad.</summary>
/// <param name="AdId">The ad unit.</param>
/// <param name="NetworkName">Who delivers it.</param>
/// <param name="NetworkPlacement">That network's own id for the place.</param>
/// <param name="Revenue">US dollars for one impression.</param>
/// <param name="WaterfallName">The list of networks that was asked.</param>
public sealed record AdInfo(string AdId, string NetworkName = "", string NetworkPlacement = "", double Revenue = 0, string WaterfallName = "");

/// <param name="Message">The mediation's own words.</param>
/// <param name="NetworkMessage">Those of the network behind it.</param>
public sealed record AdError(string Message, string NetworkMessage = "");

/// <summary>Hears what happens to ads. Override what matters.</summary>
public interface IAdListener
{
    void OnLoaded(EAdFormat format, AdInfo ad) { }
    void OnLoadFailed(EAdFormat format, string adId, AdError error) { }
    void OnDisplayed(EAdFormat format, AdInfo ad) { }
    void OnDisplayFailed(EAdFormat format, AdInfo ad, AdError error) { }
    void OnReceivedReward(AdInfo ad) { }
    void OnHidden(EAdFormat format, AdInfo ad) { }
    void OnClicked(EAdFormat format, AdInfo ad) { }
    void OnRevenuePaid(EAdFormat format, AdInfo ad) { }
}
