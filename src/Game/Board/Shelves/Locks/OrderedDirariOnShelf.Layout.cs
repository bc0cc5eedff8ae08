/*
 * Assembles cloth, rod, slip and food under the kit's root, switched off until Setup gives the
 * slip its food and turns the whole on.
 */
namespace Runtime.Gameplay;

public sealed partial class OrderedDirariOnShelf
{
    /// <summary>Adds a hidden cloth to a grill.</summary>
    internal static OrderedDirariOnShelf Build(GrillKit kit)
    {
        var cloth = GrillKit.Draw("order-cloth", GrillKit.CoverOrder);
        var rod = GrillKit.Draw("order-rod", GrillKit.CoverOrder + 1);
        var slip = GrillKit.Draw("mech-order-slip", GrillKit.SignOrder);
        var food = ArtScale.Grill.Room(116, GrillKit.SignOrder + 1, GrillKit.Layer);
        // The tilt sits on the pictures, not on their carrier, whose rotation Setup resets to
        // identity.
        slip.Turn = food.Turn = Tilt;
        // Cloth and rod share one carrier, slip and food another, because Deactivate lifts the
        // first while the second drops.
        var lid = new SceneObject("Lid") { new SceneObject("Cloth") { cloth }, new SceneObject("Rod") { rod } };
        var order = new SceneObject("Order") { new SceneObject("Slip") { slip }, new SceneObject("Food") { food }.At(kit.Point(170, 112)) };
        var look = new OrderedDirariOnShelf
        {
            orderedDirariSR = food,
            Slip = slip,
            orderedDirariTransform = order.Transform,
            lidSR = cloth,
            Rod = rod,
            lidTransform = lid.Transform,
        };
        kit.Root.Add(new SceneObject("Order cloth") { look, lid, order }.Off());
        return look;
    }
}
