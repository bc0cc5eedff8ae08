using System.Globalization;

namespace Engine;

/// <summary>Languages that a player's system may speak. The numbers are stored and sent: keep them.</summary>
public enum SystemLanguage
{
    Afrikaans, Arabic, Basque, Belarusian, Bulgarian, Catalan, Chinese, Czech, Danish, Dutch, English, Estonian, Faroese,
    Finnish, French, German, Greek, Hebrew, Hungarian, Icelandic, Indonesian, Italian, Japanese, Korean, Latvian, Lithuanian,
    Norwegian, Polish, Portuguese, Romanian, Russian, SerboCroatian, Slovak, Slovenian, Spanish, Swedish, Thai, Turkish,
    Ukrainian, Vietnamese, ChineseSimplified, ChineseTraditional, Hindi, Unknown,
}

internal static class SystemLanguages
{
    public static SystemLanguage Of(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "zh" => culture.Name.Contains("Hant") || culture.Name.EndsWith("TW") || culture.Name.EndsWith("HK")
            ? SystemLanguage.ChineseTraditional : SystemLanguage.ChineseSimplified,
        "nb" or "nn" or "no" => SystemLanguage.Norwegian,
        "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
        _ => Enum.TryParse<SystemLanguage>((culture.IsNeutralCulture ? culture : culture.Parent).EnglishName, out var language)
            ? language
            : SystemLanguage.Unknown,
    };
}
