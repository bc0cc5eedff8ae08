namespace LiveOps.UI;

/// <summary>The usual answers of a <see cref="PopupMessage"/>.</summary>
public static class MessageTexts
{
    public static readonly Phrase Yes = new(nameof(MessageTexts));
    public static readonly Phrase No = new(nameof(MessageTexts));
}
