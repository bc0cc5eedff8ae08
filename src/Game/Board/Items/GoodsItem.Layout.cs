namespace Runtime.Gameplay;

public partial class GoodsItem
{
    /// <summary>Width of the picture at scale 1, in pixels of the stall. Shelves and holes enlarge it.</summary>
    public const float NaturalWidth = 74.7f;

    /// <summary>The same in world units.</summary>
    internal static float PictureSize => NaturalWidth / ArtScale.Stall.PixelsPerUnit;

    /// <summary>The template that the pool copies.</summary>
    public static SceneObject Template()
    {
        var picture = BuildPicture();
        var item = new GoodsItem
        {
            Renderer = picture,
            Collider = BuildCollider(),
            iceOnDirari = IceOnDirari.Build(picture),
            foilOnDirari = FoilOnDirari.Build(picture),
        };
        return new(Constant.ADDRESSABLE_ID_GOODS_ITEM) { item, item.Collider, picture.Owner };
    }

    protected static SpriteRenderer BuildPicture() =>
        new SceneObject("Picture").Add(ArtScale.Stall.Room(NaturalWidth, FrontRowOrder, Constant.SORTING_LAYER_SHELVES));

    protected static BoxCollider BuildCollider() => ArtScale.Stall.Touch(60, 88);
}
