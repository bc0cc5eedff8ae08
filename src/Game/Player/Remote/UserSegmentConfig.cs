using Newtonsoft.Json;

namespace LiveOps.Config;

/// <summary>
/// How the game treats one kind of players: ads, prices and events. Levels are the player's, from which on something happens.
/// </summary>
public sealed class UserSegmentConfig
{
    public IDs.UserSegment id;

    // Advertisements: interstitials after won and lost levels, and the seconds between two; the banner.
    public int inter_lv, inter_retry_lv, inter_cd;
    public int banner_level;

    // Videos that may be watched for coins after a win, boosters, a continue, an extra box, and a start with boosters.
    public int reward_endgame_lv, reward_booster_lv, reward_revive_lv, can_open_box_by_ads, reward_play_with_booster_lv;
    /// <summary>A locked box slot offers a popup with prices instead of a video.</summary>
    public bool show_ads_box_popup;
    /// <summary>What the moving bar multiplies a win's coins with.</summary>
    public float[] coin_bar_endgame_reward = [];

    // Coins.
    public int start_coin;
    /// <summary>Pieces in one purchase of a booster, and what that multiplies its price with.</summary>
    public int booster_purchase_amount = 1, booster_price_rate = 1;
    public bool is_reward_coin_button_on_right_side;

    // Offers for money.
    public bool show_popup_remove_ads, show_popup_keep_up_offer;

    /// <summary>After a win the player comes home from this level on.</summary>
    public int return_home_after_win_start_lv;
    public int reward_liveops, booster_default;

    /// <summary>
    /// What moves a player to us_BlendedAds: so many days without a purchase in us_Blended, so many won levels in us_BldPurchaser.
    /// </summary>
    public int day_active, level_back_ads;
    public string overrideAdProviderKey = "";

    /// <summary>Events for this segment; null stands for all, so a remote value may say null here.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Include)]
    public IDs.Feature[]? liveOpsFeatures = [];

    public bool HasFeature(IDs.Feature feature) => liveOpsFeatures?.Contains(feature) != false;
}
