/*
 * Holds the phrases that the list of goods, the ad screen and the banner share. The screen turns
 * them into text with Get at the moment it needs them, while the banner hands the phrases
 * themselves to Localize.
 */
using LiveOps;

namespace Desktop.Ads;

/// <summary>The texts of the test ads.</summary>
internal static class TestAdTexts
{
    public static readonly Phrase TestAd = new(nameof(TestAdTexts));
    public static readonly Phrase RewardIn = new(nameof(TestAdTexts));
    /// <summary>
    /// Takes the place of RewardIn beside the clock once the countdown is over.
    /// </summary>
    public static readonly Phrase RewardEarned = new(nameof(TestAdTexts));
    public static readonly Phrase JustATest = new(nameof(TestAdTexts));
    public static readonly Phrase TeaName = new(nameof(TestAdTexts));
    public static readonly Phrase TeaPraise = new(nameof(TestAdTexts));
    public static readonly Phrase TeaWish = new(nameof(TestAdTexts));
    /// <summary>
    /// This and Taste belong to the banner, which shares only TeaName with the goods.
    /// </summary>
    public static readonly Phrase TeaWay = new(nameof(TestAdTexts));
    public static readonly Phrase Taste = new(nameof(TestAdTexts));
    public static readonly Phrase LanternName = new(nameof(TestAdTexts));
    public static readonly Phrase LanternPraise = new(nameof(TestAdTexts));
    public static readonly Phrase LanternWish = new(nameof(TestAdTexts));
    public static readonly Phrase SauceName = new(nameof(TestAdTexts));
    public static readonly Phrase SaucePraise = new(nameof(TestAdTexts));
    public static readonly Phrase SauceWish = new(nameof(TestAdTexts));
}
