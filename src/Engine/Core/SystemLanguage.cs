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

/// <summary>Tells which language a locale of the player's system means.</summary>
public static class SystemLanguages
{
    /// <summary>Asks the parents: "zh-MO" descends from "zh-Hant", and "de-DE-EURO" from "de-DE" and "de".</summary>
    public static SystemLanguage Of(CultureInfo culture) => culture.Name switch
    {
        "zh-Hant" => SystemLanguage.ChineseTraditional,
        _ when culture.Parent.Name.Length > 0 => Of(culture.Parent),
        "zh" => SystemLanguage.ChineseSimplified,
        "nb" or "nn" or "no" => SystemLanguage.Norwegian,
        "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
        _ => Enum.TryParse<SystemLanguage>(culture.EnglishName, out var language) ? language : SystemLanguage.Unknown,
    };
}
