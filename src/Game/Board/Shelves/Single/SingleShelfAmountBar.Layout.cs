using Runtime.Gameplay;

namespace Runtime;

public sealed partial class SingleShelfAmountBar
{
    private const int Order = GrillKit.SignOrder;
    /// <summary>In pixels of the bar's picture: where the units begin, and how long they are together.</summary>
    private const float Left = 54, Length = 84;
    private static readonly Vector2 s_field = new(150, 56);

    /// <summary>As wide as a grill for one skewer.</summary>
    public static SingleShelfAmountBar Build()
    {
        var divider = new SceneObject("Divider") { Part("mech-count-divider", Order + 2, new(4, 20)) }.Off();
        var units = new SceneObject("Units") { Part("mech-count-fill", Order + 1, new(Length, 20)) };
        var fill = new SceneObject("Fill") { units.At(PlaceOf(.5f) - PlaceOf(0)) }.At(PlaceOf(0));
        var amount = GrillKit.Text(34, Order + 3);
        var bar = new SingleShelfAmountBar
        {
            Fill = fill.Transform,
            BarDividerTemplate = divider,
            ItemAmountText = amount,
        };
        _ = new SceneObject("Amount bar")
        {
            bar,
            GrillKit.Draw("mech-count", Order),
            fill,
            divider,
            new SceneObject("Amount") { amount }.At(ArtScale.Grill.Point(s_field, 28, 27)),
        };
        return bar;

        static SpriteRenderer Part(string art, int order, Vector2 size)
        {
            var part = GrillKit.Draw(art, order);
            part.Size = size / ArtScale.Grill.PixelsPerUnit;
            return part;
        }
    }

    /// <summary>The point at a share of the units' length.</summary>
    private static Vector3 PlaceOf(float share) => ArtScale.Grill.Point(s_field, Left + Length * share, 28);
}
