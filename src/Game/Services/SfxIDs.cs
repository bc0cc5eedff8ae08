/// <summary>The sound effects in the order of the clip list.</summary>
public static class SfxIDs
{
    /// <summary>
    /// Each constant takes its number from the enum member of the same name, so the order is kept
    /// in one place, the enum. Being const, the values are copied into calling code when that is
    /// compiled; other assemblies must be rebuilt after a renumbering.
    /// </summary>
    public const int sfx_booster_cart_enter = (int)Sfx.sfx_booster_cart_enter;
    public const int sfx_booster_cart_exit = (int)Sfx.sfx_booster_cart_exit;
    public const int sfx_booster_magnet = (int)Sfx.sfx_booster_magnet;
    public const int sfx_booster_tray = (int)Sfx.sfx_booster_tray;
    public const int sfx_booster_unlock_popup = (int)Sfx.sfx_booster_unlock_popup;
    public const int sfx_booster_unlock_reach_target = (int)Sfx.sfx_booster_unlock_reach_target;
    public const int sfx_booster_unlock_show = (int)Sfx.sfx_booster_unlock_show;
    public const int sfx_booster_wand = (int)Sfx.sfx_booster_wand;
    /// <summary>
    /// The combo sounds stand in one run, 8 to 12, so combo n has the number n + 6 as long as
    /// nothing is put between them.
    /// </summary>
    public const int sfx_box_combo2 = (int)Sfx.sfx_box_combo2;
    public const int sfx_box_combo3 = (int)Sfx.sfx_box_combo3;
    public const int sfx_box_combo4 = (int)Sfx.sfx_box_combo4;
    public const int sfx_box_combo5 = (int)Sfx.sfx_box_combo5;
    public const int sfx_box_combo6 = (int)Sfx.sfx_box_combo6;
    public const int sfx_box_complete = (int)Sfx.sfx_box_complete;
    public const int sfx_box_receive = (int)Sfx.sfx_box_receive;
    public const int sfx_cache_receive = (int)Sfx.sfx_cache_receive;
    public const int sfx_coin = (int)Sfx.sfx_coin;
    public const int sfx_hf_collect = (int)Sfx.sfx_hf_collect;
    public const int sfx_hf_order_complete = (int)Sfx.sfx_hf_order_complete;
    public const int sfx_hf_pick_food = (int)Sfx.sfx_hf_pick_food;
    public const int sfx_hf_pick_food_fail = (int)Sfx.sfx_hf_pick_food_fail;
    public const int sfx_hf_win = (int)Sfx.sfx_hf_win;
    public const int sfx_ice_hit = (int)Sfx.sfx_ice_hit;
    public const int sfx_lose_game = (int)Sfx.sfx_lose_game;
    public const int sfx_meat_sizzle = (int)Sfx.sfx_meat_sizzle;
    public const int sfx_tap_button = (int)Sfx.sfx_tap_button;
    public const int sfx_tap_item = (int)Sfx.sfx_tap_item;
    public const int sfx_tear_foil = (int)Sfx.sfx_tear_foil;
    public const int sfx_unlock_ordered_stove = (int)Sfx.sfx_unlock_ordered_stove;
    public const int sfx_win_game = (int)Sfx.sfx_win_game;
    /// <summary>
    /// The names before this one are in alphabetical order, but the last five are not. Sorting the
    /// enum would therefore renumber sounds.
    /// </summary>
    public const int sfx_chest_opening = (int)Sfx.sfx_chest_opening;
    public const int sfx_chain_snap = (int)Sfx.sfx_chain_snap;
    public const int sfx_glass_break = (int)Sfx.sfx_glass_break;
    public const int sfx_shelf_land = (int)Sfx.sfx_shelf_land;
    public const int sfx_pay = (int)Sfx.sfx_pay;

    /// <summary>
    /// No member has an explicit value, so they count from 0 and the position is the number. A
    /// member inserted before sfx_coin would move it from 16 to 17 and shift all that follow; add
    /// new sounds at the end, after sfx_pay (34), together with their clips.
    /// </summary>
    public enum Sfx
    {
        sfx_booster_cart_enter, sfx_booster_cart_exit, sfx_booster_magnet, sfx_booster_tray, sfx_booster_unlock_popup,
        sfx_booster_unlock_reach_target, sfx_booster_unlock_show, sfx_booster_wand, sfx_box_combo2, sfx_box_combo3, sfx_box_combo4,
        sfx_box_combo5, sfx_box_combo6, sfx_box_complete, sfx_box_receive, sfx_cache_receive, sfx_coin, sfx_hf_collect,
        sfx_hf_order_complete, sfx_hf_pick_food, sfx_hf_pick_food_fail, sfx_hf_win, sfx_ice_hit, sfx_lose_game, sfx_meat_sizzle,
        sfx_tap_button, sfx_tap_item, sfx_tear_foil, sfx_unlock_ordered_stove, sfx_win_game, sfx_chest_opening,
        sfx_chain_snap, sfx_glass_break, sfx_shelf_land, sfx_pay,
    }

    /// <summary>
    /// GetNames sorts by value, which here equals the declared order without gaps, so a sound's
    /// number is also its index: idStrings[16] is "sfx_coin". Explicit values with gaps would break
    /// that.
    /// </summary>
    public static readonly IReadOnlyList<string> idStrings = Enum.GetNames<Sfx>();
}
