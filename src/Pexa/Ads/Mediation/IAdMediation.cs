namespace Pexa.Advertisement.Max;

/// <summary>
/// The outside service that finds ads and shows them. It answers through <see cref="AdCallback"/>, on the main thread and
/// never inside a call: each load ends as loaded or failed, each show as hidden or failed. A shown ad is used up. A banner
/// that expands counts as displayed, one that collapses as hidden.
/// </summary>
public interface IAdMediation
{
    /// <summary>Calls back once, when ads can be loaded.</summary>
    void Start(MediationSettings settings, Action onInitialized);
    /// <summary>A switch of the service for one ad unit.</summary>
    void SetExtraParameter(EAdFormat format, string adId, string key, string value);
    /// <summary>Sets a switch of the whole service.</summary>
    void SetExtraParameter(string key, string value);
    /// <summary>Call it before <see cref="Start"/>.</summary>
    void SetSegments(MediationSegments segments);
    /// <summary>Opens the service's own screen for developers.</summary>
    void ShowDebugger();

    // Interstitials and rewarded videos, by the id of an ad unit.
    bool IsReady(EAdFormat format, string adId);
    void Load(EAdFormat format, string adId);
    void Show(EAdFormat format, string adId);

    /// <summary>At the bottom centre, unseen until it is shown. The service loads it, and again whenever it likes.</summary>
    void CreateBanner(string adId);
    void ShowBanner(string adId);
    /// <summary>Harmless when there is none.</summary>
    void HideBanner(string adId);
    void DestroyBanner(string adId);

    /// <summary>The one that the program has registered.</summary>
    internal static IAdMediation Service =>
        IGlobalService<IAdMediation>.Global ?? throw new InvalidOperationException("Register a mediation before the ads are started");

    /// <summary>Sets a switch that the ads can do without: if the service throws, that is logged.</summary>
    internal static void TrySet(Action set, Action<string> log)
    {
        try { set(); }
        catch (Exception error) { log(error.Message); }
    }
}

/// <summary>What the mediation has to know before it starts.</summary>
/// <param name="TestDevices">Get test ads only.</param>
/// <param name="HasUserConsent">None leaves it to the service.</param>
/// <param name="DoNotSell">None leaves it to the service.</param>
public sealed record MediationSettings(IReadOnlyList<string> TestDevices, bool? HasUserConsent, bool? DoNotSell);
