/*
 * Supplies the fixed texts that name rewarded videos and the places where something was earned or
 * spent. Code reads them as compile-time constants and no state is involved. GetContinuePlacement
 * picks among the continue names by ContinueType. The text itself is what gets reported, so
 * changing one files later events apart from earlier ones, while renaming a constant changes
 * nothing outside the code.
 */
namespace Runtime.Definition;

public static partial class Constant
{
    // Rewarded videos are requested and reported under these names.
    public const string RW_PLACEMENT_UNLOCK_SHELF = "unlock_shelf";
    public const string RW_PLACEMENT_ADD_MORE_BOX = "unlock_box_slot";
    /// <summary>
    /// GetContinuePlacement returns this for AddBoxAndClear3, the next one for AddBox and the
    /// shopping cart's for ClearTrays.
    /// </summary>
    public const string RW_PLACEMENT_CONTINUE_ADD_TRAY = "continue_add_tray";
    public const string RW_PLACEMENT_CONTINUE_ADD_BOX = "continue_add_box";
    public const string RW_PLACEMENT_CONTINUE_SHOPPING_CART = "continue_shopping_cart";
    public const string RW_PLACEMENT_2X_COIN_LEVEL_REWARD = "level_reward_2x_coin";
    public const string RW_PLACEMENT_SHOP_FREE = "shop_free_ad";

    // Reports name with these where something was earned or spent.
    public const string PLACEMENT_GROUP_EVENT = "_event";
    public const string PLACEMENT_GROUP_GIFT = "_gift";
    /// <summary>
    /// Same text as PLACEMENT_INGAME, so a report that holds only the text cannot tell which of the
    /// two was used.
    /// </summary>
    public const string PLACEMENT_GROUP_INGAME = "_in_game";
    public const string PLACEMENT_GROUP_REVIVE = "_revive";
    public const string PLACEMENT_GROUP_HOME = "_home";
    public const string PLACEMENT_GROUP_IAP = "_iap";
    public const string PLACEMENT_GROUP_BONUS = "_bonus";

    /// <summary>
    /// Ends in an underscore, as PLACEMENT_BOOSTER does, which leaves room for a suffix; the text
    /// alone names no single milestone.
    /// </summary>
    public const string PLACEMENT_BLITZ_MILESTONE = "blitz_milestone_";
    public const string PLACEMENT_BLITZ_RANKED = "blitz_league";
    public const string PLACEMENT_BLITZ_START = "blitz_league_start";
    public const string PLACEMENT_JOIN_FB_GROUP = "join_fb_group";
    public const string PLACEMENT_X_REWARD = "x_reward";
    public const string PLACEMENT_STAR_CHEST = "star_chest";
    public const string PLACEMENT_LEVEL_CHEST = "level_chest";
    public const string PLACEMENT_TUTORIAL = "tutorial";
    public const string PLACEMENT_ADS = "ads";
    public const string PLACEMENT_COIN = "coin";
    public const string PLACEMENT_ENDLESS_SALE = "endless_sale";
    public const string PLACEMENT_WEEKEND_OFFER = "weekend_offer";
    public const string PLACEMENT_INGAME = "_in_game";
    public const string PLACEMENT_REGEN = "_regen";
    public const string PLACEMENT_LOSE_LEVEL = "_lose_level";
    /// <summary>
    /// The text says game where the constant says level; search reports for the text.
    /// </summary>
    public const string PLACEMENT_QUIT_LEVEL = "_quit_game";
    public const string PLACEMENT_WIN_LEVEL = "_level_win";
    public const string PLACEMENT_STARTING_COIN = "_starting_coin";
    public const string PLACEMENT_ADD_BOX = "_add_box";
    public const string PLACEMENT_BOOSTER = "_booster_";
    public const string PLACEMENT_BUY_LIVE_COIN = "_buy_live_coin";
    public const string PLACEMENT_SETTING = "_setting";
    public const string PLACEMENT_CONTINUE = "_continue";
    public const string PLACEMENT_SHOP = "shop";
    public const string PLACEMENT_MINI_SHOP = "mini_shop";
}
