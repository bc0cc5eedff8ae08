/*
 * Maps a feature type to the phrase that explains it. The phrases are shared static instances, and
 * RuleOf only picks one of them, so repeated calls for a feature return the same object.
 */
using static LiveOps.Config.FeatureAssetConfig;

namespace Runtime;

/// <summary>How each kind of grill or cover works, in a sentence.</summary>
public static class MechanicTexts
{
    public static readonly Phrase MiniGrill = new(nameof(MechanicTexts));
    public static readonly Phrase Chains = new(nameof(MechanicTexts));
    public static readonly Phrase RollingGrills = new(nameof(MechanicTexts));
    public static readonly Phrase Foil = new(nameof(MechanicTexts));
    public static readonly Phrase FallingGrills = new(nameof(MechanicTexts));
    public static readonly Phrase SpecialOrder = new(nameof(MechanicTexts));
    public static readonly Phrase LiftGrills = new(nameof(MechanicTexts));
    public static readonly Phrase Ice = new(nameof(MechanicTexts));

    /// <summary>
    /// Every value without an arm of its own falls through to Ice, so the lookup neither throws nor
    /// returns null. A new feature type therefore shows the ice text until it gets an arm here.
    /// </summary>
    public static Phrase RuleOf(FeatureType feature) => feature switch
    {
        FeatureType.SingleShelves => MiniGrill,
        FeatureType.LockedShelves => Chains,
        FeatureType.HorizontalMovingShelves => RollingGrills,
        FeatureType.FoilOnDirari => Foil,
        FeatureType.FallingShelves => FallingGrills,
        FeatureType.OrderedDirariShelves => SpecialOrder,
        FeatureType.VerticalMovingShelves => LiftGrills,
        _ => Ice,
    };
}
