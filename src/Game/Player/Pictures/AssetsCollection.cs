using LiveOps.UI;
using Orlexia.Shared;
using Vantle.Service;
using static LiveOps.UI.ChestType;
using FeatureType = LiveOps.Config.FeatureAssetConfig.FeatureType;

namespace LiveOps.Config;

/// <summary>Which picture stands for what, by the game's identifiers.</summary>
public sealed class AssetsCollection : ISpriteProviderService
{
    private const string SeasonKey = "enable_world_cup_bg";

    private static readonly PerRun<AssetsCollection?> s_instance = new();

    /// <summary>What the game loads in front of: the usual picture, and after it that of the football season.</summary>
    public readonly List<Sprite> bgSprites = Pictures("bg-", "splash", "splash-cup");

    private readonly Dictionary<IDs.Currency, string> currencyIcons = new()
    {
        [IDs.Currency.c_Coin] = "icon-coin",
        [IDs.Currency.c_Live] = "icon-heart",
    };

    private readonly Dictionary<IDs.Booster, string> boosterIcons = new()
    {
        [IDs.Booster.b_Tray] = "icon-tray",
        [IDs.Booster.b_Magnet] = "icon-magnet",
        [IDs.Booster.b_ShoppingCart] = "icon-cart",
        [IDs.Booster.b_Shuffle] = "icon-shuffle",
    };

    private readonly Dictionary<IDs.PowerUp, string> powerUpIcons = new()
    {
        [IDs.PowerUp.p_Hammer] = "icon-hammer",
        [IDs.PowerUp.p_Wand] = "icon-wand",
    };

    private readonly Dictionary<IDs.InfDuration, string> infDurationIcons = new()
    {
        [IDs.InfDuration.inf_Live] = "icon-heart-infinity",
        [IDs.InfDuration.inf_Hammer] = "icon-hammer-infinity",
        [IDs.InfDuration.inf_Wand] = "icon-wand-infinity",
    };

    private readonly Dictionary<IDs.RwType, string> rwTypeIcons = new()
    {
        [IDs.RwType.r_NoAds] = "icon-no-ads",
        [IDs.RwType.r_RandomBooster] = "icon-booster-random",
        [IDs.RwType.r_Avatar] = "avatar-unknown",
        [IDs.RwType.r_AvatarFrame] = "frame-04",
        [IDs.RwType.r_MaxLive] = "icon-heart-plus",
    };

    private AssetsCollection() { }

    public static AssetsCollection Instance => s_instance.Value ??= new();

    /// <summary>By number. Numbers are saved, so new animals go to the end. Strong opponents wear the last quarter.</summary>
    public readonly List<Sprite> avatars =
        Pictures("avatar-", "bear", "cat", "fox", "frog", "koala", "owl", "panda", "pig", "rabbit", "penguin", "tiger", "lion",
            "dog", "duck", "monkey", "raccoon");

    /// <summary>The avatar frames, by number.</summary>
    public IReadOnlyList<AvatarFrame> frameTemplates => field ??= [.. Enumerable.Range(0, AvatarFrame.Count).Select(AvatarFrame.Template)];

    public IReadOnlyList<FeatureAssetConfig> featureSpritesCollection =>
        field ??= [.. Enum.GetValues<FeatureType>().Select(static type => new FeatureAssetConfig(type, PictureOf(type)))];

    /// <summary>The golden items; each week has the next one.</summary>
    public readonly List<Sprite> collectionItemIcons = Pictures("token-", "fan", "fish", "lantern", "teapot");

    /// <summary>The tint of items behind the front row.</summary>
    public readonly Color previewDarkColorConfig = new(.8f, .74f, .86f);
    /// <summary>The same where all food has one colour, and only its shades tell it apart.</summary>
    public readonly Color previewDarkOneColor = new(.9f, .8f, .82f);

    /// <summary>The avatar's sprite. An unknown id gives the nearest valid one.</summary>
    public Sprite GetAvatar(int id) => avatars[Math.Clamp(id, 0, avatars.Count - 1)];
    /// <summary>The golden item's sprite. An unknown index gives the first.</summary>
    public Sprite GetCollectionItemIcon(int index) => collectionItemIcons.ElementAtOrDefault(index) ?? collectionItemIcons[0];

    /// <summary>Null for an unknown feature.</summary>
    public Sprite? GetFeatureSprite(FeatureType type) =>
        featureSpritesCollection.FirstOrDefault(entry => entry.featureType == type)?.sprite;

    private static Sprite PictureOf(FeatureType type) => Art.Get("feature-" + type switch
    {
        FeatureType.VerticalMovingShelves => "moving-up",
        FeatureType.LockedShelves => "locked",
        FeatureType.SingleShelves => "single",
        FeatureType.FallingShelves => "falling",
        FeatureType.HorizontalMovingShelves => "moving-side",
        FeatureType.OrderedDirariShelves => "order",
        FeatureType.FoilOnDirari => "foil",
        FeatureType.IceOnDirari => "ice",
    });

    private static List<Sprite> Pictures(string family, params IEnumerable<string> members) =>
        [.. members.Select(m => Art.Get(family + m))];

    public LiveOpsRaceAssetCollection RaceAssetCollection => field ??= new();

    /// <summary>The pictures of a kind of chest; null for an unknown one. Delivery chests count up from the plainest.</summary>
    public ChestSpriteRewardConfig? GetChestSpriteRewardConfig(ChestType type) => type switch
    {
        DefaultGift => new(type, Art.Get("gift-coral-lid"), Art.Get("gift-coral-body"), Art.Get("gift-coral-lid"), Art.Get("gift-coral")),
        LevelChest or DeliveryRank1 => Coffer(type, "wood"),
        StarChest => Coffer(type, "star"),
        GrillRushStage1 or LeaderboardT3 or ChiliRank3 or DeliveryRank2 => Coffer(type, "bronze"),
        GrillRushStage2 or LeaderboardT2 or ChiliRank2 or DeliveryRank3 => Coffer(type, "silver"),
        GrillRushStage3 or LeaderboardT1 or ChiliRank1 or DeliveryRank4 => Coffer(type, "gold"),
        _ => null,
    };

    private static ChestSpriteRewardConfig Coffer(ChestType type, string look) => new(
        type, Art.Get($"coffer-{look}-lid"), Art.Get($"coffer-{look}-body"), Art.Get($"coffer-{look}-lid-open"), Art.Get($"coffer-{look}"));

    public Sprite GetLoadingBg() => bgSprites.ElementAtOrDefault(Preferences.GetInt(SeasonKey) == 1 ? 1 : 0) ?? bgSprites[0];

    /// <summary>The first screen shows before remote values come: it goes by what they said the last time.</summary>
    public void CacheWorldCupBgConfig()
    {
        if (RFirebaseRemote.Fetched) Preferences.Set(SeasonKey, DataConfigCollection.Instance.remote.enable_world_cup_bg.value ? 1 : 0);
    }

    // The icons of rewards. The tables hold names, so that a picture is read only when it is first shown.

    /// <summary>The reward's picture; null for an id that does not exist.</summary>
    public Sprite? GetRewardIcon(IDs.RwType type, int id) => type switch
    {
        IDs.RwType.r_Currency => GetCurrencyIcon((IDs.Currency)id),
        IDs.RwType.r_Booster => GetBoosterIcon((IDs.Booster)id),
        IDs.RwType.r_PowerUp => GetPowerUpIcon((IDs.PowerUp)id),
        IDs.RwType.r_InfDuration => GetInfDurationIcon((IDs.InfDuration)id),
        IDs.RwType.r_Avatar => GetAvatar(id),
        IDs.RwType.r_AvatarFrame => AvatarFrame.Template(id).imgAvatarFrame.Sprite,
        _ => GetRewardTypeIcon(type),
    };

    public Sprite? GetRewardIcon(RewardConfig reward) => GetRewardIcon(reward.type, reward.id);
    public Sprite? GetCurrencyIcon(IDs.Currency currency) => IconOf(currencyIcons, currency);
    public Sprite? GetBoosterIcon(IDs.Booster booster) => IconOf(boosterIcons, booster);
    public Sprite? GetPowerUpIcon(IDs.PowerUp powerUp) => IconOf(powerUpIcons, powerUp);
    public Sprite? GetInfDurationIcon(IDs.InfDuration type) => IconOf(infDurationIcons, type);
    /// <summary>Stands for a type without an id; null for those that have no such picture.</summary>
    public Sprite? GetRewardTypeIcon(IDs.RwType type) => IconOf(rwTypeIcons, type);
    public Sprite? GetRewardSprite(IDs.RwType type) => GetRewardTypeIcon(type);
    public Sprite? GetRewardSprite(IGameRewardData reward) => GetRewardIcon(reward.RewardType.ToRwType(), reward.RewardID);

    private static Sprite? IconOf<TKey>(Dictionary<TKey, string> icons, TKey key) where TKey : Enum =>
        icons.TryGetValue(key, out var name) ? Art.Get(name) : null;
}

/// <summary>One kind of chest: lid, body, open lid, and the closed chest in one piece. All are drawn on the same field.</summary>
public sealed record ChestSpriteRewardConfig(ChestType type, Sprite top, Sprite bottom, Sprite openTop, Sprite closed);
