using Runtime.Gameplay;
using Runtime.UI;

namespace Runtime.Definition;

/// <summary>Fixed values: asset keys, scene names, sorting layers, times and the names that reports use.</summary>
public static partial class Constant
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
