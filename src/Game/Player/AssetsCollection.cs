namespace LiveOps.Config;

/// <summary>Pictures and colours by feature.</summary>
public sealed class AssetsCollection
{
    public static AssetsCollection Instance { get; } = new();

    /// <summary>The colour of items that wait behind the front row.</summary>
    public Color previewDarkColorConfig = new(.58f, .46f, .62f);

    public Sprite GetFeatureSprite(FeatureAssetConfig.FeatureType type) => Art.Get("feature-" + type);
}

/// <summary>The picture of a feature.</summary>
public sealed class FeatureAssetConfig
{
    public enum FeatureType
    {
        VerticalMovingShelves, LockedShelves, SingleShelves, FallingShelves, HorizontalMovingShelves, OrderedDirariShelves, FoilOnDirari, IceOnDirari,
    }
}
