/*
 * Turns a country code into a display name in two steps: the code selects a character set, and the
 * set selects a pair of word lists. One word, or one from each list, is then drawn and joined. The
 * Latin and English sets can branch off to a gamer tag instead, built from lists of its own.
 * Adding, dropping or reordering a draw can change the names that follow from a given seed.
 */
namespace Vantle;

/// <summary>
/// Generates names for bots: Cyrillic, Chinese, Japanese and Korean ones for the countries that write so, Latin ones for all others. It
/// draws from <see cref="Dice"/> in a fixed order, so the same seed gives the same names.
/// </summary>
public static partial class NameGenerator
{
    /// <param name="countryCode">Two letters; null or empty counts as English.</param>
    public static string GenerateDisplayName(string? countryCode)
    {
        var set = GetCharacterSet(countryCode);
        // The set is tested before the dice, so other sets use up no draw here. "Thai" and
        // "Arabic" reach the Latin words below but skip the gamer tags.
        if (set is "Latin" or "English" && Dice.Value < .2f) return GenerateStupidName();
        // Chinese, Japanese and Korean names have both parts without a draw; for the rest, a draw
        // below .33 leaves a single word.
        var twoWords = set is "Chinese" or "Japanese" or "Korean" || Dice.Value >= .33f;
        return set switch
        {
            "Chinese" => GenerateChineseDisplayName(twoWords),
            "Japanese" => GenerateJapaneseDisplayName(twoWords),
            "Korean" => GenerateKoreanDisplayName(twoWords),
            "Cyrillic" => GenerateCyrillicDisplayName(twoWords),
            "Vietnamese" => GenerateVietnameseDisplayName(twoWords),
            "English" => GenerateEnglishDisplayName(twoWords),
            _ => GenerateLatinDisplayName(twoWords),
        };
    }

    public static string GenerateCyrillicDisplayName(bool twoWords) => Join(CyrillicFirst, " ", CyrillicSecond, twoWords);
    public static string GenerateChineseDisplayName(bool twoWords) => Join(ChineseFirst, "", ChineseSecond, twoWords);
    public static string GenerateJapaneseDisplayName(bool twoWords) => Join(JapaneseFirst, "", JapaneseSecond, twoWords);
    public static string GenerateKoreanDisplayName(bool twoWords) => Join(KoreanFirst, "", KoreanSecond, twoWords);
    public static string GenerateVietnameseDisplayName(bool twoWords) => Join(VietnameseFirst, " ", VietnameseSecond, twoWords);
    public static string GenerateEnglishDisplayName(bool twoWords) => Join(EnglishFirst, " ", EnglishSecond, twoWords);
    public static string GenerateLatinDisplayName(bool twoWords) => Join(LatinFirst, " ", LatinSecond, twoWords);
    public static string GenerateThailandDisplayName(bool twoWords) => Join(ThaiFirst, " ", ThaiSecond, twoWords);

    /// <summary>
    /// Case does not matter, but spaces are not trimmed: "us" gives English, " us" Latin.
    /// </summary>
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

    /// <summary>A gamer tag: "itzbigdude", "FatCat7".</summary>
    public static string GenerateStupidName()
    {
        if (Dice.Value < .2f) return $"Player{Dice.Range(1000, 100000)}";
        var name = Pick(StupidFirst) + Pick(StupidSecond);
        // One draw decides among all the arms, so at most one change applies: .25 gives capitals,
        // .5 or more leaves the name alone.
        name = Dice.Value switch
        {
            < .1f => $"_{name}_",
            < .2f => name.ToLowerInvariant(),
            < .3f => name.ToUpperInvariant(),
            < .4f => "Itz" + name,
            < .5f => "iAm" + name,
            _ => name,
        };
        // The number, 0 to 999, goes on last, so it follows a closing underscore: "_FatCat_7".
        return Dice.Value < .3f ? name + Dice.Range(0, 1000) : name;
    }

    /// <summary>
    /// The first word is drawn before the second; a single word costs one draw.
    /// </summary>
    private static string Join(string[] first, string joiner, string[] second, bool twoWords) =>
        twoWords ? Pick(first) + joiner + Pick(second) : Pick(first);

    /// <summary>
    /// The upper bound of the range is exclusive, or the index could run past the end. An empty
    /// list throws.
    /// </summary>
    private static string Pick(string[] words) => words[Dice.Range(0, words.Length)];
}
