/*
 * Builds the amount bar from sprites and a text, and hands the bar its fill, divider template and
 * number. The divider stays switched off, as only its copies are shown.
 */
using Runtime.Definition;
using Runtime.Gameplay;

namespace Runtime;

public sealed partial class SingleShelfAmountBar
{
    private const string Layer = Constant.SORTING_LAYER_SHELVES;
    private const int Order = 50;
    private const float Length = 2.7f, Height = .4f, Rim = .16f;

    /// <summary>As wide as a grill for one skewer.</summary>
    public static SingleShelfAmountBar Build()
    {
        var divider = new SceneObject("Divider") { Part("bar-back", Order + 2, new(.07f, Height + Rim)) }.Off();
        // The picture sits half its length, 1.35, right of the fill's origin, which lies at the
        // bar's left end. Scaling the fill to a half therefore keeps the left edge at -1.35 and
        // brings the right edge to 0.
        var fill = new SceneObject("Fill") { new SceneObject("Picture") { Part("bar-fill", Order + 1, new(Length, Height)) }
            .At(new(Length / 2, 0, 0)) };
        var amount = new WorldText { FontSize = 80, SortingLayer = Layer, SortingOrder = Order + 3 };
        var bar = new SingleShelfAmountBar { Fill = fill.Transform, BarDividerTemplate = divider, ItemAmountText = amount };
        _ = new SceneObject("Amount bar")
        {
            bar, Part("bar-back", Order, new(Length + Rim, Height + Rim)), fill.At(new(-Length / 2, 0, 0)), divider,
            new SceneObject("Amount") { amount }.At(new(0, .7f, 0)),
        };
        return bar;

        static SpriteRenderer Part(string art, int order, Vector2 size) =>
            new() { Sprite = Art.Get(art), Size = size, SortingLayer = Layer, SortingOrder = order };
    }
}
