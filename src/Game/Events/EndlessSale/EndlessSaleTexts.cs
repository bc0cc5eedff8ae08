namespace LiveOps;

/// <summary>The texts of the endless sale.</summary>
public static class EndlessSaleTexts
{
    public static readonly Phrase Title = new(nameof(EndlessSaleTexts));
    /// <summary>Opens at level {0}.</summary>
    public static readonly Phrase UnlockLevel = new(nameof(EndlessSaleTexts));
    public static readonly Phrase Completed = new(nameof(EndlessSaleTexts));
}
