namespace Vantle;

public static partial class RUtil
{
    private static readonly string[] s_opponents =
        "US GB CA AU NZ IE PH ZA NG IN RU BY BG UA RS MK KZ KG MN CN HK TW SG JP KR SA AE EG IQ SY JO LB OM QA KW DZ LY VN TH".Split(' ');

    // In the order of the languages.
    private static readonly string[] s_ofLanguage =
        ("ZA SA ES BY BG ES CN CZ DK NL US EE FO FI FR DE GR IL HU IS ID IT JP KR "
        + "LV LT NO PL PT RO RU RS SK SI ES SE TH TR UA VN CN TW IN US").Split(' ');

    /// <summary>Two letters, for an opponent.</summary>
    public static string GetRandomCountryCode() => s_opponents[Dice.Range(0, s_opponents.Length)];

    /// <summary>Where most speakers of a language live; "US" for an unknown one.</summary>
    public static string GetCountryCode(SystemLanguage language) => s_ofLanguage.ElementAtOrDefault((int)language) ?? "US";
}
