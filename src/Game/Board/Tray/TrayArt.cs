namespace Runtime.Gameplay;

/// <summary>What tray, belts, cart and wall share when they are built: sorting orders, and places in the stall's picture.</summary>
internal static class TrayArt
{
    /// <summary>Tray and belts lie over the cloth, and so over the shelves; below all food that flies or has landed.</summary>
    public const string Layer = Constant.SORTING_LAYER_UI;
    // On that layer, from back to front.
    public const int BoardOrder = -20, SlatOrder = -19, WarningOrder = -18, ArrowOrder = -17, HoleOrder = -15, LightOrder = -14;

    /// <summary>The scale of an object whose lengths are picture units: sliced pictures, texts and particles.</summary>
    public static readonly float PictureScale = 100 / ArtScale.Stall.PixelsPerUnit;

    /// <summary>The world position of a pixel of the stall, counted from its upper left corner.</summary>
    public static Vector3 Place(float x, float y) => ArtScale.Stall.Point(new(1080, 1920), x, y);

    /// <summary>A sliced picture of this size in pixels, on an object of its own.</summary>
    public static SpriteRenderer Sliced(string art, float width, float height, int order, string layer = Layer)
    {
        var picture = new SpriteRenderer
        {
            Sprite = Art.Get(art),
            Size = new Vector2(width, height) / 100,
            SortingLayer = layer,
            SortingOrder = order,
        };
        new SceneObject(art) { picture }.At(Vector3.Zero, PictureScale);
        return picture;
    }

    /// <summary>Moves a picture's object and keeps its scale.</summary>
    public static SceneObject Put(this SpriteRenderer picture, Vector3 place)
    {
        picture.Transform.LocalPosition = place;
        return picture.Owner;
    }
}
