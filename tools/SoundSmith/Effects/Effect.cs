namespace SoundSmith;

/// <summary>A sound effect of the game: the clip's name, its recipe, and how much quieter than the others it should sit.</summary>
public sealed record Effect(string Name, Func<Sound> Recipe, double Softer = 0)
{
    /// <summary>
    /// Every effect, in the order in which the game numbers them: new ones go to the end.
    /// What sounds many times in a row is softer, or it would tire the ear; the boxes of a combo grow, and a win and a chest stand out.
    /// </summary>
    public static readonly IReadOnlyList<Effect> All =
    [
        new("sfx_booster_cart_enter", BoosterSounds.CartEnter),
        new("sfx_booster_cart_exit", BoosterSounds.CartExit),
        new("sfx_booster_magnet", BoosterSounds.Magnet),
        new("sfx_booster_tray", BoosterSounds.Tray),
        new("sfx_booster_unlock_popup", BoosterSounds.UnlockPopup),
        new("sfx_booster_unlock_reach_target", BoosterSounds.UnlockReachTarget),
        new("sfx_booster_unlock_show", BoosterSounds.UnlockShow),
        new("sfx_booster_wand", BoosterSounds.Wand),
        new("sfx_box_combo2", () => BoxSounds.Combo(2), Softer: 1.6),
        new("sfx_box_combo3", () => BoxSounds.Combo(3), Softer: 1.2),
        new("sfx_box_combo4", () => BoxSounds.Combo(4), Softer: 0.8),
        new("sfx_box_combo5", () => BoxSounds.Combo(5), Softer: 0.4),
        new("sfx_box_combo6", () => BoxSounds.Combo(6)),
        new("sfx_box_complete", BoxSounds.Complete, Softer: 2),
        new("sfx_box_receive", BoardSounds.BoxReceive, Softer: 2),
        new("sfx_cache_receive", BoardSounds.TrayReceive, Softer: 2),
        new("sfx_coin", RewardSounds.Coin, Softer: 5.5),
        new("sfx_hf_collect", KitchenSounds.Collect),
        new("sfx_hf_order_complete", KitchenSounds.OrderComplete),
        new("sfx_hf_pick_food", KitchenSounds.PickFood, Softer: 2),
        new("sfx_hf_pick_food_fail", KitchenSounds.PickFoodFail, Softer: 2),
        new("sfx_hf_win", KitchenSounds.Win),
        new("sfx_ice_hit", ObstacleSounds.IceHit, Softer: 6),
        new("sfx_lose_game", RewardSounds.Lose),
        new("sfx_meat_sizzle", BoardSounds.Sizzle, Softer: 6),
        new("sfx_tap_button", ButtonSounds.Tap, Softer: 6),
        new("sfx_tap_item", BoardSounds.TapItem, Softer: 3),
        new("sfx_tear_foil", ObstacleSounds.TearFoil, Softer: 2),
        new("sfx_unlock_ordered_stove", ObstacleSounds.UnlockStove),
        new("sfx_win_game", RewardSounds.Win, Softer: -4),
        new("sfx_chest_opening", RewardSounds.ChestOpening, Softer: -3),
        new("sfx_chain_snap", ObstacleSounds.ChainSnap, Softer: 5),
        new("sfx_glass_break", ObstacleSounds.GlassBreak),
        new("sfx_shelf_land", ObstacleSounds.ShelfLand, Softer: 3),
        new("sfx_pay", RewardSounds.Pay, Softer: 2),
    ];
}
