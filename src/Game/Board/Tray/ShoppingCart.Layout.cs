using Runtime.Definition;

namespace Runtime.Gameplay;

public sealed partial class ShoppingCart
{
    // Food flies and rests at order 30 of this layer.
    private const int BehindFood = 12, BeforeFood = 40;
    private const float Width = 240, ItemScale = .95f;
    private const int InRow = 4;

    public static ShoppingCart Build()
    {
        var back = ArtScale.Stall.Draw("cart-back", BehindFood, Constant.SORTING_LAYER_UI, Width);
        var front = ArtScale.Stall.Draw("cart-front", BeforeFood, Constant.SORTING_LAYER_UI, Width);
        var holes = new SceneObject("Holes");
        var body = new SceneObject("Body") { new SceneObject("Back") { back }, holes, new SceneObject("Front") { front } };
        var cart = new ShoppingCart { Body = body.Transform, HoleParent = holes };
        _ = new SceneObject("Shopping cart") { cart, body }.Off();
        return cart;
    }

    /// <summary>Food lies in rows, each a little higher and shifted by half a piece.</summary>
    private static Vector3 PlaceOf(int hole)
    {
        var (row, spot) = Math.DivRem(hole, InRow);
        return new((spot - 1.5f + row % 2 * .5f) * .75f + .15f, 1.05f + row * .45f, 0);
    }
}
