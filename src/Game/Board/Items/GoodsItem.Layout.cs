using Runtime.Definition;

namespace Runtime.Gameplay;

public partial class GoodsItem
{
    /// <summary>Width of the picture at scale 1, in pixels of the stall. Shelves and holes enlarge it.</summary>
    public const float NaturalWidth = 74.7f;

    /// <summary>The object that the pool copies.</summary>
    public static SceneObject Template()
    {
        var picture = ArtScale.Stall.Room(NaturalWidth, FrontRowOrder, Constant.SORTING_LAYER_SHELVES);
        var collider = ArtScale.Stall.Touch(60, 88);
        var ice = new IceOnDirari();
        var foil = new FoilOnDirari();
        return new(Constant.ADDRESSABLE_ID_GOODS_ITEM)
        {
            new GoodsItem { Renderer = picture, Collider = collider, iceOnDirari = ice, foilOnDirari = foil },
            collider,
            new SceneObject("Picture") { picture },
            new SceneObject("Ice") { ice }.Off(),
            new SceneObject("Foil") { foil }.Off(),
        };
    }
}
