/*
 * Lets a reward, currency, booster or reward type be asked directly for its icon. Each call passes
 * to the shared AssetsCollection instance, and callers must allow for a null sprite.
 */
namespace LiveOps.Config;

/// <summary>The sprite of a reward or an identifier.</summary>
public static class AssetsCollectionExtension
{
    public static Sprite? GetRewardIcon(this RewardConfig reward) => AssetsCollection.Instance.GetRewardIcon(reward);
    public static Sprite? GetCurrencyIcon(this IDs.Currency currency) => AssetsCollection.Instance.GetCurrencyIcon(currency);
    public static Sprite? GetBoosterIcon(this IDs.Booster booster) => AssetsCollection.Instance.GetBoosterIcon(booster);
    public static Sprite? GetRewardTypeIcon(this IDs.RwType type) => AssetsCollection.Instance.GetRewardTypeIcon(type);
}
