namespace LiveOps;

/// <summary>The texts of the blitz that the numbered tables lack.</summary>
public static class BlitzTexts
{
    public static readonly Phrase KeepWinning = new(nameof(BlitzTexts));
    public static readonly Phrase Milestones = new(nameof(BlitzTexts));
    public static readonly Phrase AllGiftsWon = new(nameof(BlitzTexts));
}
