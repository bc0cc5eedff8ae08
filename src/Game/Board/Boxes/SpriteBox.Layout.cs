using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class SpriteBox
{
    // Within a box, from back to front. The lid lies above landed items.
    private const int FlapOrder = 0, OrderOrder = 1, BodyOrder = 2, DishOrder = 3, GhostOrder = 4, LidOrder = 100;
    private static readonly Vector2 s_field = new(250, 240);

    /// <summary>A box for one, two or three items.</summary>
    public static SceneObject Template(int size)
    {
        var art = ArtScale.Stall;
        var (flap, order) = (art.Draw("box-amber-flap", FlapOrder), art.Room(84, OrderOrder));
        var (body, lid) = (art.Draw("box-amber-body", BodyOrder), art.Draw("box-amber-lid", LidOrder, Constant.SORTING_LAYER_UI));
        var dishes = Enumerable.Range(0, size).Select(_ => art.Draw("box-hole", DishOrder, width: 78)).ToArray();

        // The flap folds about its hinge.
        var hinge = art.Point(s_field, 125, 110);
        var flapRoot = new SceneObject("Flap")
        {
            new SceneObject("Picture") { flap }.At(-hinge),
            new SceneObject("Order") { order }.At(art.Point(s_field, 125, 56) - hinge),
        }.At(hinge);
        var cover = new BoxLid { Flap = flapRoot.Transform, Cover = lid };
        var moving = new BoxAnimation { Lid = cover };
        var praise = new SceneObject("Praise").At(art.Point(s_field, 125, 60));

        return new(Constant.GetSpriteBoxAddressableId(size))
        {
            new SpriteBox
            {
                Animation = moving, ComboSpawn = praise.Transform, Layers = [flap, order, body, .. dishes],
                FlapRenderer = flap, OrderRenderer = order, BoxRenderer = body, LidRenderer = lid,
            },
            new SceneObject("Moving")
            {
                moving, cover, flapRoot,
                new SceneObject("Body") { body },
                dishes.Select((dish, i) => Hole(dish).At(art.Point(s_field, 125 + (i - (size - 1) / 2f) * 75, 168))),
                new SceneObject("Lid") { lid }.Off(),
            },
            praise,
        };
    }

    private static SceneObject Hole(SpriteRenderer dish)
    {
        var ghost = ArtScale.Stall.Room(64, GhostOrder);
        return new("Hole")
        {
            new BoxHole { ItemFadeSprite = ghost, TargetItemLocalScale = new(76 / GoodsItem.NaturalWidth) },
            new SceneObject("Dish") { dish },
            new SceneObject("Ghost") { ghost },
        };
    }
}
