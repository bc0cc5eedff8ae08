/*
 * Holds shared phrases, each made with this class's name; SaveWarning calls Get on three of them
 * at the moment it shows its toast.
 */
namespace LiveOps.UI;

/// <summary>Short lines that belong to no feature.</summary>
public static class NoticeTexts
{
    public static readonly Phrase NotSaved = new(nameof(NoticeTexts));
    public static readonly Phrase AlreadyOpen = new(nameof(NoticeTexts));
    public static readonly Phrase OpenElsewhere = new(nameof(NoticeTexts));
    public static readonly Phrase Damaged = new(nameof(NoticeTexts));
    public static readonly Phrase FillAllLives = new(nameof(NoticeTexts));
    public static readonly Phrase AdIsLoading = new(nameof(NoticeTexts));
}
