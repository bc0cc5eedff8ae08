using LiveOps.UI;
using FeatureType = LiveOps.Config.FeatureAssetConfig.FeatureType;

namespace LiveOps.Config;

/// <summary>Which picture stands for what, by the game's identifiers.</summary>
public sealed partial class AssetsCollection
{
    private static readonly PerRun<AssetsCollection?> s_instance = new();

    private AssetsCollection() { }

    public static AssetsCollection Instance => s_instance.Value ??= new();

    /// <summary>By number. Numbers are saved, so new animals go to the end. Strong opponents wear the last quarter.</summary>
    public readonly List<Sprite> avatars =
        Pictures("avatar-", "bear", "cat", "fox", "frog", "koala", "owl", "panda", "pig", "rabbit", "penguin", "tiger", "lion",
            "dog", "duck", "monkey", "raccoon");

    /// <summary>The avatar frames, by number.</summary>
    public IReadOnlyList<AvatarFrame> frameTemplates => field ??= [.. Enumerable.Range(0, AvatarFrame.Count).Select(AvatarFrame.Template)];

    public IReadOnlyList<FeatureAssetConfig> featureSpritesCollection =>
        field ??= [.. Enum.GetValues<FeatureType>().Select(static type => new FeatureAssetConfig(type, PictureOf(type)))];

    /// <summary>The golden items; each week has the next one.</summary>
    public readonly List<Sprite> collectionItemIcons = Pictures("token-", "fan", "fish", "lantern", "teapot");

    /// <summary>The tint of items behind the front row.</summary>
    public readonly Color previewDarkColorConfig = new(.8f, .74f, .86f);
    /// <summary>The same where all food has one colour, and only its shades tell it apart.</summary>
    public readonly Color previewDarkOneColor = new(.9f, .8f, .82f);

    /// <summary>The avatar's sprite. An unknown id gives the nearest valid one.</summary>
    public Sprite GetAvatar(int id) => avatars[Math.Clamp(id, 0, avatars.Count - 1)];
    /// <summary>The golden item's sprite. An unknown index gives the first.</summary>
    public Sprite GetCollectionItemIcon(int index) => collectionItemIcons.ElementAtOrDefault(index) ?? collectionItemIcons[0];

    public Sprite GetFeatureSprite(FeatureType type) => featureSpritesCollection.First(entry => entry.featureType == type).sprite;

    private static Sprite PictureOf(FeatureType type) => Art.Get("feature-" + type switch
    {
        FeatureType.VerticalMovingShelves => "moving-up",
        FeatureType.LockedShelves => "locked",
        FeatureType.SingleShelves => "single",
        FeatureType.FallingShelves => "falling",
        FeatureType.HorizontalMovingShelves => "moving-side",
        FeatureType.OrderedDirariShelves => "order",
        FeatureType.FoilOnDirari => "foil",
        _ => "ice",
    });

    private static List<Sprite> Pictures(string family, params IEnumerable<string> members) =>
        [.. members.Select(m => Art.Get(family + m))];
}
