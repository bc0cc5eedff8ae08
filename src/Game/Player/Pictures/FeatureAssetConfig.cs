namespace LiveOps.Config;

/// <summary>The picture of a mechanic that a level may bring for the first time.</summary>
public sealed record FeatureAssetConfig(FeatureAssetConfig.FeatureType featureType, Sprite sprite)
{
    public enum FeatureType
    {
        VerticalMovingShelves, LockedShelves, SingleShelves, FallingShelves, HorizontalMovingShelves,
        OrderedDirariShelves, FoilOnDirari, IceOnDirari,
    }
}
