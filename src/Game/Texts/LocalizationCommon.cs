namespace LiveOps;

/// <summary>The texts that all screens share, by number.</summary>
public static class LocalizationCommon
{
    public const int No_Ads_Available = 123;

    public static string Get(int pId) => "";
}
