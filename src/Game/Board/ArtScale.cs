namespace Runtime.Gameplay;

/// <summary>
/// Builds board pieces from pictures by the pixels that these are drawn in: sizes of a layout 1080 wide, places counted
/// from a picture's upper left corner.
/// </summary>
internal readonly record struct ArtScale(float PixelsPerUnit)
{
    /// <summary>Boxes, tray and background: 1080 pixels are 22.5 units.</summary>
    public static readonly ArtScale Stall = new(48);
    /// <summary>Shelves, in the space of their container: seven columns are one grill and its gap.</summary>
    public static readonly ArtScale Grill = new(43.35f);

    /// <summary>A picture at its own size, or at a width.</summary>
    public SpriteRenderer Draw(string art, int order, string layer = "Default", float? width = null)
    {
        var sprite = Art.Get(art);
        return new()
        {
            Sprite = sprite,
            Size = sprite.Size * (width / sprite.Size.X ?? 1) / PixelsPerUnit,
            SortingLayer = layer,
            SortingOrder = order,
        };
    }

    /// <summary>A picture that rests behind the grills.</summary>
    public SpriteRenderer DrawOnGround(string art, int order, string layer = "Default", float? width = null)
    {
        var picture = Draw(art, order, layer, width);
        picture.OnGround = true;
        return picture;
    }

    /// <summary>An empty square renderer whose sprite is set later.</summary>
    public SpriteRenderer Room(float width, int order, string layer = "Default") =>
        new() { Size = new(width / PixelsPerUnit), SortingLayer = layer, SortingOrder = order };

    /// <summary>A point of a picture of this size, seen from its middle.</summary>
    public Vector3 Point(Vector2 picture, float x, float y) =>
        new((x - picture.X / 2) / PixelsPerUnit, (picture.Y / 2 - y) / PixelsPerUnit, 0);

    public BoxCollider Touch(float width, float height) => new() { Size = new Vector2(width, height) / PixelsPerUnit };
}

internal static class Placing
{
    public static SceneObject At(this SceneObject o, Vector3 place, float scale = 1)
    {
        o.Transform.LocalPosition = place;
        o.Transform.LocalScale = new(scale);
        return o;
    }

    public static SceneObject Off(this SceneObject o)
    {
        o.SetActive(false);
        return o;
    }
}
