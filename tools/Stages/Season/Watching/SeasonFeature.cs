using LiveOps.Data;
using Runtime.Definition;
using static LiveOps.Data.LiveOpsFeature;

namespace Stages;

/// <summary>Something that a season's player must meet, with the signs by which the diary knows it.</summary>
/// <param name="Name">What the report calls it.</param>
/// <param name="Opens">The sign that the player has reached it.</param>
/// <param name="Pays">The sign that it gave something.</param>
/// <param name="OpensByDay">A season of so many days fails when it was never reached.</param>
/// <param name="PaysByDay">A season of so many days fails when it never paid.</param>
/// <param name="Feature">The feature of home that it is, if any.</param>
public sealed record SeasonFeature(
    string Name, string Opens, string Pays, int OpensByDay, int PaysByDay, LiveOpsFeature Feature = None)
{
    /// <summary>For what a lucky or thrifty player may never need.</summary>
    private const int Never = int.MaxValue;

    /// <summary>True for what pays only for videos or money.</summary>
    public bool IsForPayers { get; private init; }

    /// <summary>The days leave room for bad luck, and for an event that has just closed when the player reaches its level.</summary>
    public static SeasonFeature[] All { get; } =
    [
        new("level chest", "PopupLevelChestInfo", Constant.PLACEMENT_LEVEL_CHEST, 1, 1, LevelChest),
        new("tray", "b_Tray", "used b_Tray", 1, 14),
        new("daily rewards", "PanelDailyReward", "daily_bonus", 1, 1, DailyRewards),
        new("magnet", "b_Magnet", "used b_Magnet", 1, 14),
        new("hammer", "shown p_Hammer", "used p_Hammer", 2, 4),
        new("star chest", "PopupStarChestInfo", Constant.PLACEMENT_STAR_CHEST, 2, 4, StarChest),
        new("cart", "b_ShoppingCart", "used b_ShoppingCart", 2, 14),
        new("wand", "shown p_Wand", "used p_Wand", 2, 4),
        new("shuffle", "b_Shuffle", "used b_Shuffle", 3, 14),
        new("win streak", "streak", "used streak", 3, 3, WinStreak),
        new("online gifts", "PopupOnlineRewards", "online_bonus", 3, 3, OnlineRewards),
        new("offers", "PopupSpecialOffer", "bought *offer_*", 4, 7) { IsForPayers = true },
        new("collection", "PopupCollectionInfo", "collection", 4, 4, Collection),
        new("weekly contest", "PageLeaderboard", "weekly_leaderboard", 4, 15),
        new("race", "PanelRace", "race", 4, 21, Race),
        new("pass", "PanelBattlePass", "battle_pass_free", 4, 5, BattlePass),
        new("pass, paid track", "PopupBattlePassSale", "battle_pass_premium", 7, 7) { IsForPayers = true },
        new("endless sale", "PanelEndlessSale", Constant.PLACEMENT_ENDLESS_SALE, 7, 7, EndlessSale),
        new("win-streak race", "PanelWinStreakRace", "win_streak_race", 7, 35, LavaQuest),
        new("blitz, steps", "PanelBlitz", Constant.PLACEMENT_BLITZ_MILESTONE + "*", 7, 14, Blitz),
        new("blitz, places", "PanelBlitz", Constant.PLACEMENT_BLITZ_RANKED, 7, 35),
        new("Magic Cauldron", "MagicCauldronPopup", "magic_cauldron", 11, 11, MagicCauldron),
        new("delivery champ", "PanelDeliveryChamp", "delivery_champ", 11, 35, DeliveryChamp),
        new("shop", "PageShop", Constant.PLACEMENT_SHOP, 1, 14) { IsForPayers = true },
        new("shop's video", "PageShop", "ad_reward", 1, 14) { IsForPayers = true },
        new("continue", "PopupContinue", Constant.PLACEMENT_CONTINUE, 7, 14),
        new("bought booster", "PopupBooster", Constant.PLACEMENT_BOOSTER + "*", Never, Never),
        new("bought power-up", "PopupBuyPowerUp", "p_*", Never, Never),
        new("extra box", "PopupAddBox", Constant.PLACEMENT_ADD_BOX, Never, Never),
        new("full lives", "Popup*Live", Constant.PLACEMENT_BUY_LIVE_COIN, Never, Never),
    ];
}
