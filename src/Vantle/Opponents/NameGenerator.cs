namespace Vantle;

/// <summary>
/// Names for opponents that the computer plays, in the writing of their country. All draws come from <see cref="Dice"/> in
/// a fixed order: the same seed gives the same names.
/// </summary>
public static partial class NameGenerator
{
    /// <param name="countryCode">Two letters; none counts as English.</param>
    public static string GenerateDisplayName(string? countryCode)
    {
        var set = GetCharacterSet(countryCode);
        if (set is "Latin" or "English" && Dice.Value < .2f) return GenerateStupidName();
        return set switch
        {
            "Chinese" => Pick(ChineseFirst) + Pick(ChineseSecond),
            "Japanese" => Pick(JapaneseFirst) + Pick(JapaneseSecond),
            "Korean" => Pick(KoreanFirst) + Pick(KoreanSecond),
            "Cyrillic" => OneOrTwoWords(CyrillicFirst, CyrillicSecond),
            "Vietnamese" => OneOrTwoWords(VietnameseFirst, VietnameseSecond),
            "English" => OneOrTwoWords(EnglishFirst, EnglishSecond),
            _ => OneOrTwoWords(LatinFirst, LatinSecond),
        };
    }

    public static string GetCharacterSet(string? countryCode) => countryCode?.ToUpperInvariant() switch
    {
        null or "" or "US" or "GB" or "CA" or "AU" or "NZ" or "IE" or "IN" or "PH" or "ZA" or "NG" => "English",
        "RU" or "UA" or "BY" or "BG" or "KZ" or "KG" or "MK" or "MN" or "RS" => "Cyrillic",
        "CN" or "TW" or "HK" or "SG" => "Chinese",
        "JP" => "Japanese",
        "KR" => "Korean",
        "VN" => "Vietnamese",
        "TH" => "Thai",
        "SA" or "AE" or "EG" or "DZ" or "IQ" or "JO" or "KW" or "LB" or "LY" or "OM" or "QA" or "SY" => "Arabic",
        _ => "Latin",
    };

    private static string OneOrTwoWords(string[] first, string[] second)
    {
        var twoWords = Dice.Value >= .33f;
        return twoWords ? Pick(first) + " " + Pick(second) : Pick(first);
    }

    /// <summary>What players call themselves who like short jokes: "itzbigdude", "FatCat7".</summary>
    private static string GenerateStupidName()
    {
        if (Dice.Value < .2f) return $"Player{Dice.Range(1000, 100000)}";
        var name = Pick(StupidFirst) + Pick(StupidSecond);
        name = Dice.Value switch
        {
            < .1f => $"_{name}_",
            < .2f => name.ToLowerInvariant(),
            < .3f => name.ToUpperInvariant(),
            < .4f => "Itz" + name,
            < .5f => "iAm" + name,
            _ => name,
        };
        return Dice.Value < .3f ? name + Dice.Range(0, 1000) : name;
    }

    private static string Pick(string[] words) => words[Dice.Range(0, words.Length)];
}
