namespace LiveOps;

/// <summary>The texts of the battle pass that <see cref="LocalizationLiveOps"/> lacks.</summary>
public static class BattlePassTexts
{
    public static readonly Phrase UltimatePass = new(nameof(BattlePassTexts));
    public static readonly Phrase MoreLives = new(nameof(BattlePassTexts));
    public static readonly Phrase AllClaimed = new(nameof(BattlePassTexts));
    public static readonly Phrase BankIsFull = new(nameof(BattlePassTexts));
    /// <summary>{0} percent off, on a sticker.</summary>
    public static readonly Phrase Discount = new(nameof(BattlePassTexts));
}
