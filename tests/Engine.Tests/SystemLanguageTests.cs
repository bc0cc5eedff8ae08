/*
 * Checks that a locale's script or region decides where the language alone is not enough:
 * zh-Hans-HK is simplified although zh-HK is traditional. Sort variants such as zh-TW-STROKE
 * follow their parent, and eo, which has no match, gives Unknown.
 */
namespace EngineTests;

public sealed class SystemLanguageTests
{
    [Theory]
    [InlineData(SystemLanguage.ChineseSimplified, "zh", "zh-CN", "zh-SG", "zh-Hans", "zh-Hans-HK", "zh-CN-PINYIN")]
    [InlineData(SystemLanguage.ChineseTraditional, "zh-TW", "zh-HK", "zh-MO", "zh-Hant", "zh-Hant-CN", "zh-TW-STROKE")]
    [InlineData(SystemLanguage.German, "de", "de-CH", "de-DE-EURO")]
    [InlineData(SystemLanguage.Korean, "ko-KR", "ko-Kore-KR")]
    [InlineData(SystemLanguage.Norwegian, "nb-NO", "nn-NO")]
    [InlineData(SystemLanguage.SerboCroatian, "sr-Latn-RS", "hr-HR")]
    [InlineData(SystemLanguage.Unknown, "", "eo")]
    public void ALocaleMeansTheLanguageThatItDescendsFrom(SystemLanguage language, params string[] locales) =>
        Assert.All(locales, locale => Assert.Equal(language, SystemLanguages.Of(new(locale))));
}
