namespace LiveOps;

/// <summary>Texts that the contests and other events share.</summary>
public static class CompetitionTexts
{
    public static readonly Phrase You = new(nameof(CompetitionTexts));
    public static readonly Phrase Join = new(nameof(CompetitionTexts));
    public static readonly Phrase Players = new(nameof(CompetitionTexts));
    public static readonly Phrase PointForEachWin = new(nameof(CompetitionTexts));
    public static readonly Phrase PointAfterClaim = new(nameof(CompetitionTexts));
    public static readonly Phrase NoPrize = new(nameof(CompetitionTexts));
    /// <summary>Opens at level {0}.</summary>
    public static readonly Phrase UnlockLevel = new(nameof(CompetitionTexts));
    /// <summary>What a score of a race counts.</summary>
    public static readonly Phrase Wins = new(nameof(CompetitionTexts));

    /// <summary>The name for a label: a player who has not chosen one reads "You".</summary>
    public static string ShownName(this LeaderboardRecordData record) =>
        record.IsMyRecord && string.IsNullOrEmpty(record.Name) ? You.Get() : record.Name;
    /// <summary>The name on a podium that nobody stands on.</summary>
    public static readonly Phrase Unknown = new(nameof(CompetitionTexts));
}
