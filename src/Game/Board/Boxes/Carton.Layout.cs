/*
 * Assembles a carton's scene tree in code. Build draws the parts, wires them into BoxLid,
 * BoxAnimation and Carton, then nests them under one root, with Hole supplying each dish.
 * Positions are given on a 250 by 240 field that art.Point converts. Callers get the component and
 * reach the tree through its Owner, as NumberBox.Template does.
 */
namespace Runtime.Gameplay;

public sealed partial class Carton
{
    /// <summary>The first of two sorting orders that a kind of box may use for its sticker.</summary>
    internal const int StickerOrder = 5;
    // Within a box, from back to front. The lid lies above landed items.
    private const int FlapOrder = 0, IconOrder = 1, BodyOrder = 2, DishOrder = 3, GhostOrder = 4, ShadeOrder = 7;
    /// <summary>
    /// Lid and light are drawn on the UI sorting layer, so OnCreated leaves them out of _layers and
    /// Raise never shifts them.
    /// </summary>
    private const int LidOrder = 100, LightOrder = Constant.BASE_SORTING_ORDER_SPRITE_BOX_SHINE_SPRITE_RENDERER;
    private static readonly Vector2 s_field = new(250, 240);

    /// <summary>A carton for one, two or three items.</summary>
    public static Carton Build(int size)
    {
        var art = ArtScale.Stall;
        // Amber is only the starting paint; Order swaps the flap, body and lid sprites later.
        var flap = art.Draw("board-box-amber-flap", FlapOrder);
        var icon = art.Room(98, IconOrder);
        var body = art.Draw("board-box-amber-body", BodyOrder);
        var lid = art.Draw("board-box-amber-lid", LidOrder, Constant.SORTING_LAYER_UI);

        // The flap folds about its hinge.
        var hinge = art.Point(s_field, 125, 110);
        var sign = new SceneObject("Order") { icon }.At(art.Point(s_field, 125, 58) - hinge);
        // The picture is shifted by -hinge inside a root placed at hinge, so it lies unmoved while
        // turning the root folds it about the hinge. The sign needs the same subtraction.
        var flapRoot = new SceneObject("Flap") { new SceneObject("Picture") { flap }.At(-hinge), sign }.At(hinge);
        var light = art.Draw("box-shine", LightOrder, Constant.SORTING_LAYER_UI);
        light.Masked = true;
        var cover = new BoxLid { Flap = flapRoot.Transform, Cover = lid, Light = light };
        var shade = new SceneObject("Shade") { art.Draw("box-shade", ShadeOrder) }.Off();
        var praise = new SceneObject("Praise").At(art.Point(s_field, 125, 60));
        var carton = new Carton
        {
            Animation = new() { Lid = cover, Sign = sign.Transform },
            FlapRenderer = flap,
            IconRenderer = icon,
            BoxRenderer = body,
            LidRenderer = lid,
            PreviewDarkener = shade,
            ComboSpawn = praise.Transform,
        };

        // Holes are centred on x 125 and 76 apart: size 2 gives 87 and 163, size 3 gives 49, 125
        // and 201.
        _ = new SceneObject("Carton")
        {
            carton, carton.Animation, cover, flapRoot, shade, praise,
            new SceneObject("Body") { body },
            Enumerable.Range(0, size).Select(i => Hole().At(art.Point(s_field, 125 + (i - (size - 1) / 2f) * 76, 165))),
            new SceneObject("Lid") { lid }.Off(),
            // All paints share one shape.
            new SceneObject("Light")
            {
                new SpriteMask
                {
                    // Order does not repaint this mask, so a lid of another outline would still
                    // have its light cut to the amber one.
                    Sprite = Art.Get("board-box-amber-lid"),
                    Size = s_field / art.PixelsPerUnit,
                    SortingLayer = Constant.SORTING_LAYER_UI,
                    BackOrder = LightOrder - 1,
                    FrontOrder = LightOrder,
                },
                new SceneObject("Band") { light },
            }.Off(),
        };
        return carton;
    }

    private static SceneObject Hole()
    {
        var ghost = ArtScale.Stall.Room(66, GhostOrder);
        var dish = new SceneObject("Dish") { ArtScale.Stall.Draw("box-hole", DishOrder, width: 80) };
        var hole = new BoxHole { ItemFadeSprite = ghost, Dish = dish.Transform };
        // An item of NaturalWidth ends up 82 wide, just over the dish's 80.
        hole.SetTargetItemLocalScale(new(82 / GoodsItem.NaturalWidth));
        return new("Hole") { hole, dish, new SceneObject("Ghost") { ghost } };
    }
}
