namespace LiveOps;

/// <summary>The texts that all screens share, by number.</summary>
public static class LocalizationCommon
{
    public const int Not_enough_Coins = 122, No_Ads_Available = 123, Purchase_Successful = 125;

    public static string Get(int pId) => "";
}
