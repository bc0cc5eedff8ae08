using Orlexia.Shared;

namespace LiveOps.Config;

// The meaning of the raw values.
public sealed partial class RemoteConfigCollection
{
    /// <summary>Seconds between two interstitials.</summary>
    public int AdsInterval => DataManager.Instance.OwnSegment?.inter_cd ?? ads_interval;
    public bool IsInterstitialEnabled => enable_interstitial > 0;
    public bool IsInterstitialEnabledOnLevelLose => enable_interstitial_on_level_lose > 0;
    public bool EnableTrackingLevelAnalysis => enable_tracking_level_analysis > 0;
    public int ShowPopUpRatingInterval => show_popup_rating_level_interval;
    public bool HasBanner(BannerPlacement placement) => enable_banner > 0 && banner_placements?.Contains(placement) != false;

    public OfferConfig? GetOffer(IDs.Offer id) => Array.Find(special_offers.value, offer => offer.id == id);

    IMagicCauldronOperationConfig IMagicCauldronOperationConfigProvider.MagicCauldronOperationConfig =>
        live_ops_operation.value.magicCauldron;

    /// <summary>The level after which offers open at home, and the returns that open them as well.</summary>
    public (int Level, int Returns) ShowMenuIAPPopUpConfig => TwoNumbers(show_menu_iap_popup_config) ?? (5, 10);

    /// <summary>Whether a continue also clears the tray, and how many items it leaves there.</summary>
    public (bool Enabled, int Kept) EnableClear3ItemsAfterRevive =>
        TwoNumbers(clear_items_after_revive_feature) is var (on, kept) ? (on > 0, kept) : (false, 2);

    /// <summary>Whether the running level is played with the pictures of one colour.</summary>
    public bool IsSpecialLevel =>
        special_level_config.value is { enabled: true, levels: { } levels } && levels.Contains(DataManager.Instance.DataCurrentLevel);

    private static (int, int)? TwoNumbers(string text) =>
        text.Split('_') is [var a, var b] && int.TryParse(a, out var first) && int.TryParse(b, out var second) ? (first, second) : null;
}
