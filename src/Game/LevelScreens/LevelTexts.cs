using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime.UI;

/// <summary>Texts of the screens around a level.</summary>
public static class LevelTexts
{
    public static readonly Phrase TrayIsFull = new(nameof(LevelTexts));
    public static readonly Phrase BoxAndRoom = new(nameof(LevelTexts));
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

    public static Phrase NameOf(FeatureType feature) => feature switch
    {
        FeatureType.VerticalMovingShelves => VerticalMovingShelves,
        FeatureType.LockedShelves => LockedShelves,
        FeatureType.SingleShelves => SingleShelves,
        FeatureType.FallingShelves => FallingShelves,
        FeatureType.HorizontalMovingShelves => HorizontalMovingShelves,
        FeatureType.OrderedDirariShelves => OrderedDirariShelves,
        FeatureType.FoilOnDirari => FoilOnDirari,
        _ => IceOnDirari,
    };
    public static readonly Phrase WinStreak = new(nameof(LevelTexts));
}
