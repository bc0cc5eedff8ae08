/*
 * Holds the gift texts as shared static phrases; a screen passes one on, as GiftButton does with
 * NewGifts, and GiftParts.PressStep calls Get when it builds the step.
 */
namespace LiveOps.UI;

/// <summary>Texts of the daily and the online gifts.</summary>
public static class GiftTexts
{
    public static readonly Phrase NewGifts = new(nameof(GiftTexts));
    public static readonly Phrase DailyLesson = new(nameof(GiftTexts));
    public static readonly Phrase HourlyLesson = new(nameof(GiftTexts));
    public static readonly Phrase EveryHour = new(nameof(GiftTexts));
    public static readonly Phrase EarlierGiftFirst = new(nameof(GiftTexts));
    public static readonly Phrase RefreshIn = new(nameof(GiftTexts));
}
