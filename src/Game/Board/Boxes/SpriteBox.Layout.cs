/*
 * Builds the template of a sprite box and returns its root object. The SpriteBox component sits on
 * the root, while the animation, lid, flap, body and holes hang under "Moving"; the praise point
 * stays outside, so moving that child leaves it in place. Renderers are created first because the
 * component's references and the tree must share the same instances.
 */
using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class SpriteBox
{
    // Within a box, from back to front. The lid lies above landed items.
    private const int FlapOrder = 0, OrderOrder = 1, BodyOrder = 2, DishOrder = 3, GhostOrder = 4, LidOrder = 100, LightOrder = Constant.BASE_SORTING_ORDER_SPRITE_BOX_SHINE_SPRITE_RENDERER;
    private static readonly Vector2 s_field = new(250, 240);

    /// <summary>A box for one, two or three items.</summary>
    public static SceneObject Template(int size)
    {
        var art = ArtScale.Stall;
        var (flap, order) = (art.Draw("box-amber-flap", FlapOrder), art.Room(84, OrderOrder));
        var (body, lid) = (art.Draw("box-amber-body", BodyOrder), art.Draw("box-amber-lid", LidOrder, Constant.SORTING_LAYER_UI));
        // Made into an array at once, because Layers and the holes both use it; a lazy query would
        // draw a second set of dishes on the next pass.
        var dishes = Enumerable.Range(0, size).Select(_ => art.Draw("box-hole", DishOrder, width: 78)).ToArray();

        // The flap folds about its hinge.
        var hinge = art.Point(s_field, 125, 110);
        var sign = new SceneObject("Order") { order }.At(art.Point(s_field, 125, 56) - hinge);
        // The root stands on the hinge and the picture is moved back by the same amount, so the
        // flap looks unmoved but turns about the hinge.
        var flapRoot = new SceneObject("Flap") { new SceneObject("Picture") { flap }.At(-hinge), sign }.At(hinge);
        var light = art.Draw("box-shine", LightOrder, Constant.SORTING_LAYER_UI);
        light.Masked = true;
        var cover = new BoxLid { Flap = flapRoot.Transform, Cover = lid, Light = light };
        var moving = new BoxAnimation { Lid = cover, Sign = sign.Transform };
        var praise = new SceneObject("Praise").At(art.Point(s_field, 125, 60));

        // Holes are 75 apart around x 125: size 1 gives 125, size 2 gives 87.5 and 162.5, size 3
        // gives 50, 125 and 200.
        return new(Constant.GetSpriteBoxAddressableId(size))
        {
            new SpriteBox
            {
                // Lid and light stay out of Layers; they are drawn on the UI sorting layer.
                Animation = moving, ComboSpawn = praise.Transform, Layers = [flap, order, body, .. dishes],
                FlapRenderer = flap, OrderRenderer = order, BoxRenderer = body, LidRenderer = lid,
            },
            new SceneObject("Moving")
            {
                moving, cover, flapRoot,
                new SceneObject("Body") { body },
                dishes.Select((dish, i) => Hole(dish).At(art.Point(s_field, 125 + (i - (size - 1) / 2f) * 75, 168))),
                new SceneObject("Lid") { lid }.Off(),
                // All paints share one shape.
                new SceneObject("Light")
                {
                    new SpriteMask { Sprite = Art.Get("box-amber-closed"), Size = s_field / art.PixelsPerUnit, SortingLayer = Constant.SORTING_LAYER_UI, BackOrder = LightOrder - 1, FrontOrder = LightOrder },
                    new SceneObject("Band") { light },
                }.Off(),
            },
            praise,
        };
    }

    /// <summary>
    /// Wraps a dish that already exists instead of drawing one, so the hole moves the same renderer
    /// that Layers holds.
    /// </summary>
    private static SceneObject Hole(SpriteRenderer dish)
    {
        var (ghost, plate) = (ArtScale.Stall.Room(64, GhostOrder), new SceneObject("Dish") { dish });
        // The scale brings an item of NaturalWidth to 76, just inside the 78 wide dish.
        return new("Hole")
        {
            new BoxHole { ItemFadeSprite = ghost, Dish = plate.Transform, TargetItemLocalScale = new(76 / GoodsItem.NaturalWidth) },
            plate,
            new SceneObject("Ghost") { ghost },
        };
    }
}
