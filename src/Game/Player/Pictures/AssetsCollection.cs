using LiveOps.UI;
using Orlexia.Shared;
using FeatureType = LiveOps.Config.FeatureAssetConfig.FeatureType;

namespace LiveOps.Config;

/// <summary>Which picture stands for what, by the game's identifiers.</summary>
public sealed partial class AssetsCollection : ISpriteProviderService
{
    private static readonly PerRun<AssetsCollection?> s_instance = new();

    private AssetsCollection() { }

    public static AssetsCollection Instance => s_instance.Value ??= new();

    /// <summary>By number. The last quarter is for those who pay, and for strong opponents.</summary>
    public readonly List<Sprite> avatars =
        Pictures("avatar-", "bear", "cat", "fox", "frog", "koala", "owl", "panda", "pig", "rabbit", "penguin", "tiger", "lion");

    /// <summary>The avatar frames, by number.</summary>
    public IReadOnlyList<AvatarFrame> frameTemplates => field ??= [.. Enumerable.Range(0, AvatarFrame.Count).Select(AvatarFrame.Template)];

    public IReadOnlyList<FeatureAssetConfig> featureSpritesCollection =>
        field ??= [.. Enum.GetValues<FeatureType>().Select(static type => new FeatureAssetConfig(type, PictureOf(type)))];

    /// <summary>The golden items; each week has the next one.</summary>
    public readonly List<Sprite> collectionItemIcons = Pictures("token-", "fan", "fish", "lantern", "teapot");

    /// <summary>The tint of items behind the front row.</summary>
    public readonly Color previewDarkColorConfig = new(.78f, .72f, .82f);

    /// <summary>The reward's picture; null for an id that does not exist.</summary>
    public Sprite? GetRewardIcon(IDs.RwType type, int id) => NameOf(type, id) is { } name ? Art.Get(name) : null;
    public Sprite? GetRewardIcon(RewardConfig reward) => GetRewardIcon(reward.type, reward.id);
    public Sprite? GetCurrencyIcon(IDs.Currency currency) => GetRewardIcon(IDs.RwType.r_Currency, (int)currency);
    public Sprite? GetBoosterIcon(IDs.Booster booster) => GetRewardIcon(IDs.RwType.r_Booster, (int)booster);
    public Sprite? GetPowerUpIcon(IDs.PowerUp powerUp) => GetRewardIcon(IDs.RwType.r_PowerUp, (int)powerUp);
    public Sprite? GetInfDurationIcon(IDs.InfDuration type) => GetRewardIcon(IDs.RwType.r_InfDuration, (int)type);
    /// <summary>For the types whose ids share one picture.</summary>
    public Sprite? GetRewardTypeIcon(IDs.RwType type) => GetRewardIcon(type, 0);
    public Sprite? GetRewardSprite(IDs.RwType type) => GetRewardTypeIcon(type);
    public Sprite? GetRewardSprite(IGameRewardData reward) => GetRewardIcon(reward.RewardType.ToRwType(), reward.RewardID);

    /// <summary>The avatar's sprite. An unknown id gives the nearest valid one.</summary>
    public Sprite GetAvatar(int id) => avatars[Math.Clamp(id, 0, avatars.Count - 1)];
    /// <summary>The golden item's sprite. An unknown index gives the first.</summary>
    public Sprite GetCollectionItemIcon(int index) => collectionItemIcons.ElementAtOrDefault(index) ?? collectionItemIcons[0];

    public Sprite GetFeatureSprite(FeatureType type) => featureSpritesCollection.First(entry => entry.featureType == type).sprite;

    private static Sprite PictureOf(FeatureType type) => Art.Get("feature-" + type switch
    {
        FeatureType.VerticalMovingShelves => "moving-up",
        FeatureType.LockedShelves => "locked",
        FeatureType.SingleShelves => "single",
        FeatureType.FallingShelves => "falling",
        FeatureType.HorizontalMovingShelves => "moving-side",
        FeatureType.OrderedDirariShelves => "order",
        FeatureType.FoilOnDirari => "foil",
        _ => "ice",
    });

    private static string? NameOf(IDs.RwType type, int id) => ((int)type, id) switch
    {
        (IDs.r_Currency, IDs.c_Coin) => "icon-coin",
        (IDs.r_Currency, IDs.c_Live) => "icon-heart",
        (IDs.r_Booster, IDs.b_Tray) => "icon-tray",
        (IDs.r_Booster, IDs.b_Magnet) => "icon-magnet",
        (IDs.r_Booster, IDs.b_ShoppingCart) => "icon-cart",
        (IDs.r_Booster, IDs.b_Shuffle) => "icon-shuffle",
        (IDs.r_PowerUp, IDs.p_Hammer) => "icon-hammer",
        (IDs.r_PowerUp, IDs.p_Wand) => "icon-wand",
        (IDs.r_InfDuration, IDs.inf_Live) => "icon-heart-infinity",
        (IDs.r_InfDuration, IDs.inf_Hammer) => "icon-hammer-infinity",
        (IDs.r_InfDuration, IDs.inf_Wand) => "icon-wand-infinity",
        (IDs.r_NoAds, _) => "icon-no-ads",
        (IDs.r_RandomBooster, _) => "icon-booster-random",
        (IDs.r_Avatar, _) => "avatar-unknown",
        (IDs.r_AvatarFrame, _) => "frame-04",
        (IDs.r_MaxLive, _) => "icon-heart-plus",
        _ => null,
    };

    private static List<Sprite> Pictures(string family, params IEnumerable<string> members) =>
        [.. members.Select(m => Art.Get(family + m))];
}
