namespace LiveOps;

/// <summary>The texts of the endless sale.</summary>
public static class EndlessSaleTexts
{
    public static readonly Phrase Title = new(nameof(EndlessSaleTexts));
    public static readonly Phrase Completed = new(nameof(EndlessSaleTexts));
}
