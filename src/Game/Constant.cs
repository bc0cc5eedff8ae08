using Runtime.Gameplay;
using Runtime.UI;

namespace Runtime.Definition;

/// <summary>Fixed values: asset keys, scene names, sorting layers, times and the names that reports use.</summary>
public static class Constant
{
    public const string ADDRESSABLE_ID_GOODS_ITEM = "GoodsItem";
    public const string ADDRESSABLE_ID_GOLDEN_ITEM = "GoldenItem";
    public const string ADDRESSABLE_ID_SHOPPING_CART = "ShoppingCart";
    public const string ADDRESSABLE_ID_STAR_ATTRACT_EFFECT = "StarAttractEffect";
    public const string ADDRESSABLE_LEVEL_ORDER_CONFIG_Move_EARLY = "LevelOrderDefinitionMovingEarly";
    public const string ADDRESSABLE_DIFFICULT_CURVE_DEFINITION = "LevelDifficultConfigCurveDefinition";
    public const string SPRITE_ATLAS_ICON = "SpriteIconAtlas";
    /// <summary>Where a level is exported to, below the data folder.</summary>
    public const string DATA_LEVEL_PATH_FORMAT = "/Level/{0}.json";

    public const string SCENE_GAME = "GameScene", SCENE_GAME_KR = "GameScene KR", SCENE_HOME_MENU = "Home";

    /// <summary>Names in the built-in order, and the level from which it starts over after its end.</summary>
    public const int CURRENT_LOOP_LEVEL = 170, LOOP_START_LEVEL = 50;
    public const int BASE_MAX_NUMBER_OF_UNIQUE_IDS = 15;

    public const float HORIZONTAL_GRID_SPACE_NEW_SPRITE_BOX = 5.4f;
    public const float ITEM_MOVE_TO_FRONT_DURATION = .5f;
    // Screens less slender than these ratios move their background by so much.
    public const float TABLET_RATIO_1 = 1.6f, TABLET_BACKGROUND_RESOLUTION_OFFSET_Y_1 = 150;
    public const float TABLET_RATIO_2 = 1.3f, TABLET_BACKGROUND_RESOLUTION_OFFSET_Y_2 = 400;
    /// <summary>Stars from which a rating counts as a good one.</summary>
    public const int RATE_GOOD_MARK_THRESHOLD = 4;

    public const int TIME_OF_A_DAY_IN_SECONDS = 86400, TIME_OF_A_WEEK_IN_SECONDS = 604800;
    /// <summary>The origin of the game's own seconds: a Monday, so that weeks divide evenly. Saved times rely on it.</summary>
    public static readonly DateTime JAN1St1970 = new(1970, 1, 5, 0, 0, 0, DateTimeKind.Utc);

    // What a level does when its difficulty type has no template.
    public const int NON_ICED_BOTTOM_LAYERS_AMOUNT_PER_SHELF = 2;
    public const float LEVEL_PROGRESS_THRESHOLD_ALLOWING_PULLING_UP_ICED_ITEMS = 1;
    public const float LEVEL_PROGRESS_THRESHOLD_ALLOWING_SPAWNING_ORDERED_DIRARI = 0;

    /// <summary>The object layer of things on the board that can be tapped.</summary>
    public const int OBJECT_LAYER_PICKABLE = 7;
    public const string SORTING_LAYER_SHELVES = "Shelves", SORTING_LAYER_UI = "UI", SORTING_LAYER_TUTORIAL = "Tutorial";
    public const int BASE_SORTING_ORDER_SPRITE_BOX_SHINE_SPRITE_RENDERER = 6000;
    public const int BASE_SORTING_ORDER_SHELF_LID_SPRITE_RENDERER = 1619;
    public const int BASE_SORTING_ORDER_BOX_STICKER_SPRITE_RENDERER = 1, BASE_SORTING_ORDER_BOX_ICON_SPRITE_RENDERER = 2,
        BASE_SORTING_ORDER_BOX_AMOUNT_TEXT = 3;

    // Rewarded videos are requested and reported under these names.
    public const string RW_PLACEMENT_UNLOCK_SHELF = "unlock_shelf";
    public const string RW_PLACEMENT_ADD_MORE_BOX = "unlock_box_slot";
    public const string RW_PLACEMENT_CONTINUE_ADD_TRAY = "continue_add_tray";
    public const string RW_PLACEMENT_CONTINUE_ADD_BOX = "continue_add_box";
    public const string RW_PLACEMENT_CONTINUE_SHOPPING_CART = "continue_shopping_cart";
    public const string RW_PLACEMENT_2X_COIN_LEVEL_REWARD = "level_reward_2x_coin";
    public const string RW_PLACEMENT_SHOP_FREE = "shop_free_ad";

    // Reports name with these where something was earned or spent.
    public const string PLACEMENT_GROUP_EVENT = "_event";
    public const string PLACEMENT_GROUP_GIFT = "_gift";
    public const string PLACEMENT_GROUP_INGAME = "_in_game";
    public const string PLACEMENT_GROUP_REVIVE = "_revive";
    public const string PLACEMENT_GROUP_HOME = "_home";
    public const string PLACEMENT_GROUP_IAP = "_iap";
    public const string PLACEMENT_GROUP_BONUS = "_bonus";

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

    /// <summary>The template of a box with so many holes; empty for sizes that do not exist.</summary>
    public static string GetSpriteBoxAddressableId(int boxSize) => boxSize is >= 1 and <= 3 ? "SpriteBox" + boxSize : "";
    public static string GetNumberBoxAddressableId(int boxSize) => boxSize is >= 1 and <= 3 ? "ItemBox" + boxSize : "";

    public static string GetShelfAddressableId(ShelfType shelfType) => shelfType switch
    {
        ShelfType.Normal => "NormalShelf",
        ShelfType.Single => "SingleShelf",
        ShelfType.NormalMove => "NormalMovingShelf",
        ShelfType.SingleMove => "SingleMovingShelf",
        _ => "",
    };

    /// <summary>The rewarded video's placement when a continue is paid by watching.</summary>
    public static string GetContinuePlacement(ContinueType continueType) => continueType switch
    {
        ContinueType.AddBoxAndClear3 => RW_PLACEMENT_CONTINUE_ADD_TRAY,
        ContinueType.AddBox => RW_PLACEMENT_CONTINUE_ADD_BOX,
        ContinueType.ClearTrays => RW_PLACEMENT_CONTINUE_SHOPPING_CART,
        _ => "",
    };

    /// <summary>How much a level of a type weighs when orders are compared; −1 for types that were never weighed.</summary>
    public static float GetWeightedEvk3(LevelDifficultTypeV1 difficultType) => difficultType switch
    {
        LevelDifficultTypeV1.NoBrain => .3875f,
        LevelDifficultTypeV1.Easy => 2.1875f,
        LevelDifficultTypeV1.EasyPlus => 2.6375f,
        LevelDifficultTypeV1.Medium => 3.275f,
        LevelDifficultTypeV1.MediumPlus => 5.5625f,
        LevelDifficultTypeV1.Hard => 6.4875f,
        LevelDifficultTypeV1.SuperHardPlus => 8.4875f,
        _ => -1,
    };
}
