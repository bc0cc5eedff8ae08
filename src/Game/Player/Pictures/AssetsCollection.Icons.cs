/*
 * Finds the icon for a reward from its type and id. For currencies, boosters, power-ups and
 * unlimited use, the type picks a table and the id is cast to that table's key; other types ignore
 * the id and go by the type alone. Each path ends in IconOf, where a key without an entry gives
 * null, so callers must be ready for no picture.
 */
using Orlexia.Shared;

namespace LiveOps.Config;

// The icons of rewards. The tables hold names, so that a picture is read only when it is first shown.
public sealed partial class AssetsCollection : ISpriteProviderService
{
    /// <summary>
    /// c_Booster has no entry, so asking for its icon gives null.
    /// </summary>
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

    /// <summary>
    /// A reward of type r_InfDuration with id 2 becomes inf_Hammer and shows icon-hammer-infinity.
    /// </summary>
    private readonly Dictionary<IDs.InfDuration, string> infDurationIcons = new()
    {
        [IDs.InfDuration.inf_Live] = "icon-heart-infinity",
        [IDs.InfDuration.inf_Hammer] = "icon-hammer-infinity",
        [IDs.InfDuration.inf_Wand] = "icon-wand-infinity",
    };

    /// <summary>
    /// Holds no entry for the four types whose picture depends on the id. An avatar reward shows
    /// avatar-unknown whichever avatar it gives.
    /// </summary>
    private readonly Dictionary<IDs.RwType, string> rwTypeIcons = new()
    {
        [IDs.RwType.r_NoAds] = "icon-no-ads",
        [IDs.RwType.r_RandomBooster] = "icon-booster-random",
        [IDs.RwType.r_Avatar] = "avatar-unknown",
        [IDs.RwType.r_AvatarFrame] = "frame-04",
        [IDs.RwType.r_MaxLive] = "icon-heart-plus",
    };

    /// <summary>The reward's picture; null for an id that does not exist.</summary>
    public Sprite? GetRewardIcon(IDs.RwType type, int id) => type switch
    {
        IDs.RwType.r_Currency => GetCurrencyIcon((IDs.Currency)id),
        IDs.RwType.r_Booster => GetBoosterIcon((IDs.Booster)id),
        IDs.RwType.r_PowerUp => GetPowerUpIcon((IDs.PowerUp)id),
        IDs.RwType.r_InfDuration => GetInfDurationIcon((IDs.InfDuration)id),
        _ => GetRewardTypeIcon(type),
    };

    public Sprite? GetRewardIcon(RewardConfig reward) => GetRewardIcon(reward.type, reward.id);
    public Sprite? GetCurrencyIcon(IDs.Currency currency) => IconOf(currencyIcons, currency);
    public Sprite? GetBoosterIcon(IDs.Booster booster) => IconOf(boosterIcons, booster);
    public Sprite? GetPowerUpIcon(IDs.PowerUp powerUp) => IconOf(powerUpIcons, powerUp);
    public Sprite? GetInfDurationIcon(IDs.InfDuration type) => IconOf(infDurationIcons, type);
    /// <summary>For the types whose ids share one picture; null for the others.</summary>
    public Sprite? GetRewardTypeIcon(IDs.RwType type) => IconOf(rwTypeIcons, type);
    public Sprite? GetRewardSprite(IDs.RwType type) => GetRewardTypeIcon(type);
    /// <summary>
    /// Converts the reward's own type to RwType first, then follows the same path as a configured
    /// reward.
    /// </summary>
    public Sprite? GetRewardSprite(IGameRewardData reward) => GetRewardIcon(reward.RewardType.ToRwType(), reward.RewardID);

    /// <summary>
    /// A cast from int to an enumeration is not checked, so an id such as 99 arrives here as an
    /// undefined key; TryGetValue makes that null where an indexer would throw.
    /// </summary>
    private static Sprite? IconOf<TKey>(Dictionary<TKey, string> icons, TKey key) where TKey : Enum =>
        icons.TryGetValue(key, out var name) ? Art.Get(name) : null;
}
