namespace LiveOps;

/// <summary>
/// The numbers under which saves, remote values and sheets know currencies, boosters and the like; they never change.
/// No member is 0: that means none. Each member is also a plain constant, for code that keeps ids as numbers.
/// </summary>
public static class IDs
{
    public const int c_Coin = 1, c_Live = 2, c_Booster = 3;
    public const int b_Tray = 1, b_Magnet = 2, b_ShoppingCart = 3, b_Shuffle = 4;
    public const int p_Hammer = 1, p_Wand = 2;
    public const int inf_Live = 1, inf_Hammer = 2, inf_Wand = 3;
    public const int r_Currency = 1, r_Booster = 2, r_PowerUp = 3, r_InfDuration = 4, r_NoAds = 5, r_RandomBooster = 6,
        r_Avatar = 7, r_AvatarFrame = 8, r_MaxLive = 9;
    public const int us_Blended = 1, us_Ads = 2, us_BldPurchaser = 3, us_IAP = 4, us_BlendedAds = 5, us_GGHybrid = 6,
        us_BlendedIAP = 7, us_Moloco = 8;
    public const int f_Collection = 1, f_LevelChest = 2, f_StarChest = 3, f_Race = 4, f_WinStreakRace = 5;
    public const int offer_Beginner = 1, offer_NoAdsBundle = 2, offer_NoAdsBundle_Sale = 3, offer_Booster = 4,
        offer_Seasonal = 5, offer_Weekend = 6, offer_KeepUp = 7, offer_KeepUp_Sale = 8, offer_NoAds = 9, offer_NoAds_Sale = 10,
        offer_Beginner_2 = 11, offer_KeepUp_2 = 12, offer_KeepUp_Sale_2 = 13;
    public const int Task_Collect_Item = 1;

    public enum Currency { c_Coin = 1, c_Live = 2, c_Booster = 3 }

    public enum Booster { b_Tray = 1, b_Magnet = 2, b_ShoppingCart = 3, b_Shuffle = 4 }

    public enum PowerUp { p_Hammer = 1, p_Wand = 2 }

    /// <summary>Unlimited use for a time; amounts are seconds.</summary>
    public enum InfDuration { inf_Live = 1, inf_Hammer = 2, inf_Wand = 3 }

    /// <summary>What a reward row gives. Its id is a member of the matching enumeration, or an avatar's number.</summary>
    public enum RwType
    {
        r_Currency = 1, r_Booster = 2, r_PowerUp = 3, r_InfDuration = 4, r_NoAds = 5, r_RandomBooster = 6, r_Avatar = 7, r_AvatarFrame = 8,
        r_MaxLive = 9,
    }

    public enum UserSegment
    {
        us_Blended = 1, us_Ads = 2, us_BldPurchaser = 3, us_IAP = 4, us_BlendedAds = 5, us_GGHybrid = 6, us_BlendedIAP = 7, us_Moloco = 8,
    }

    /// <summary>Events that a player's segment can switch on.</summary>
    public enum Feature { f_Collection = 1, f_LevelChest = 2, f_StarChest = 3, f_Race = 4, f_WinStreakRace = 5 }

    public enum Offer
    {
        offer_Beginner = 1, offer_NoAdsBundle = 2, offer_NoAdsBundle_Sale = 3, offer_Booster = 4, offer_Seasonal = 5, offer_Weekend = 6,
        offer_KeepUp = 7, offer_KeepUp_Sale = 8, offer_NoAds = 9, offer_NoAds_Sale = 10, offer_Beginner_2 = 11, offer_KeepUp_2 = 12,
        offer_KeepUp_Sale_2 = 13,
    }

    public enum TaskType { Task_Collect_Item = 1 }
}
