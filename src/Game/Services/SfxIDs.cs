/// <summary>The sound effects in the order of the clip list.</summary>
public static partial class SfxIDs
{
    public enum Sfx
    {
        sfx_booster_cart_enter, sfx_booster_cart_exit, sfx_booster_magnet, sfx_booster_tray, sfx_booster_unlock_popup,
        sfx_booster_unlock_reach_target, sfx_booster_unlock_show, sfx_booster_wand, sfx_box_combo2, sfx_box_combo3, sfx_box_combo4,
        sfx_box_combo5, sfx_box_combo6, sfx_box_complete, sfx_box_receive, sfx_cache_receive, sfx_coin, sfx_hf_collect,
        sfx_hf_order_complete, sfx_hf_pick_food, sfx_hf_pick_food_fail, sfx_hf_win, sfx_ice_hit, sfx_lose_game, sfx_meat_sizzle,
        sfx_tap_button, sfx_tap_item, sfx_tear_foil, sfx_unlock_ordered_stove, sfx_win_game, sfx_chest_opening,
        sfx_chain_snap, sfx_glass_break, sfx_shelf_land, sfx_pay,
    }

    public static readonly IReadOnlyList<string> idStrings = Enum.GetNames<Sfx>();
}
