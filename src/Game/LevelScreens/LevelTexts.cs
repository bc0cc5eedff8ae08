/*
 * Holds fixed phrases as shared static objects, each built once. Other classes hand a field
 * straight to Localize, or call Get on it to read the text. Of turns a FeatureType into two of the
 * fields, its name and the field of the same name ending in Rule. Its switch has no default arm,
 * so a value without an arm throws: a new feature needs two phrases and an arm.
 */
using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime.UI;

/// <summary>Texts of the screens around a level.</summary>
public static class LevelTexts
{
    public static readonly Phrase TrayIsFull = new(nameof(LevelTexts));
    /// <summary>
    /// PopupContinue picks this for a continue that gives the box and more, that is for any type
    /// but AddBox and ClearTrays.
    /// </summary>
    public static readonly Phrase BoxAndRoom = new(nameof(LevelTexts));
    /// <summary>
    /// CurrencyLoseWarning shows this only if lives are unlimited and no stars, golden items or
    /// streak are at stake.
    /// </summary>
    public static readonly Phrase NoLifeIsLost = new(nameof(LevelTexts));
    public static readonly Phrase HoldToSeeBehind = new(nameof(LevelTexts));
    public static readonly Phrase HoldToLookBehind = new(nameof(LevelTexts));
    public static readonly Phrase BoostersComeSoon = new(nameof(LevelTexts));
    public static readonly Phrase BoosterIsKept = new(nameof(LevelTexts));
    public static readonly Phrase VerticalMovingShelves = new(nameof(LevelTexts));
    public static readonly Phrase LockedShelves = new(nameof(LevelTexts));
    public static readonly Phrase SingleShelves = new(nameof(LevelTexts));
    public static readonly Phrase FallingShelves = new(nameof(LevelTexts));
    public static readonly Phrase HorizontalMovingShelves = new(nameof(LevelTexts));
    public static readonly Phrase OrderedDirariShelves = new(nameof(LevelTexts));
    public static readonly Phrase FoilOnDirari = new(nameof(LevelTexts));
    public static readonly Phrase IceOnDirari = new(nameof(LevelTexts));
    /// <summary>
    /// The Rule fields are the second half of the pairs from Of. Both halves are of type Phrase, so
    /// the compiler does not notice a swap.
    /// </summary>
    public static readonly Phrase VerticalMovingShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase LockedShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase SingleShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase FallingShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase HorizontalMovingShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase OrderedDirariShelvesRule = new(nameof(LevelTexts));
    public static readonly Phrase FoilOnDirariRule = new(nameof(LevelTexts));
    public static readonly Phrase IceOnDirariRule = new(nameof(LevelTexts));

    /// <summary>What a feature is called, and what it does.</summary>
    public static (Phrase Name, Phrase Rule) Of(FeatureType feature) => feature switch
    {
        FeatureType.VerticalMovingShelves => (VerticalMovingShelves, VerticalMovingShelvesRule),
        FeatureType.LockedShelves => (LockedShelves, LockedShelvesRule),
        FeatureType.SingleShelves => (SingleShelves, SingleShelvesRule),
        FeatureType.FallingShelves => (FallingShelves, FallingShelvesRule),
        FeatureType.HorizontalMovingShelves => (HorizontalMovingShelves, HorizontalMovingShelvesRule),
        FeatureType.OrderedDirariShelves => (OrderedDirariShelves, OrderedDirariShelvesRule),
        FeatureType.FoilOnDirari => (FoilOnDirari, FoilOnDirariRule),
        FeatureType.IceOnDirari => (IceOnDirari, IceOnDirariRule),
    };
    /// <summary>
    /// Caption on the bar of WinStreakLoseWarning; Of does not use it.
    /// </summary>
    public static readonly Phrase WinStreak = new(nameof(LevelTexts));
}
