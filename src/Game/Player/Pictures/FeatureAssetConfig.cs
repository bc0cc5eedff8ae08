namespace LiveOps.Config;

/// <summary>What a level may bring that earlier ones did not have.</summary>
public sealed class FeatureAssetConfig
{
    public enum FeatureType
    {
        VerticalMovingShelves, LockedShelves, SingleShelves, FallingShelves, HorizontalMovingShelves,
        OrderedDirariShelves, FoilOnDirari, IceOnDirari,
    }
}
