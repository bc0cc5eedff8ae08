using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Looks one row behind, and digs into the grill that costs the fewest holes of the tray. The last hole it leaves free while it can.
/// What boxes want it serves in any order, as people do: the next boxes depend on it, so one order alone would say little of a level.
/// </summary>
/// <param name="seed">The same seed serves in the same order.</param>
public sealed class AttentivePlayer(int seed = 1) : PatientPlayer
{
    private readonly RandomSource _chance = new(seed);

    protected override GoodsItem ChooseWanted(List<GoodsItem> items) => items[_chance.Range(0, items.Count)];

    protected override Shelf ChooseGrill(List<Shelf> grills)
    {
        var free = Director.CacheHoles.FreeHolesCount;
        return grills.MinBy(grill => (Price(grill, free), grill.FrontLayerItems.Any(static item => item.CanBeTapped) ? 0 : 1))!;
    }

    /// <summary>Tray holes that it takes to bring the back row forward, less what comes of it.</summary>
    private static float Price(Shelf grill, int free)
    {
        var front = grill.FrontLayerItems;
        if (front.Any(static item => item.IsIced)) return 20; // nothing moves up before the ice is gone
        var gain = grill.BackLayerItems.Count(static item => !item.HasMechanic && HasBox(item.ID));
        // What is not seen may be what the boxes want: food in foil, under a narrow grill's top, or on a floor yet to come.
        var isHidden = grill.BackLayerItems.Any(static item => item.IsFoiled) || grill is SingleShelf { LayerAmount: > 0 };
        var hope = isHidden ? 2 : grill.LayerAmount > 0 || grill.MoveType == CellMoveType.Falling ? 3 : 6;
        return front.Count - gain * .9f + (gain > 0 ? 0 : hope) + (front.Count >= free ? 10 : 0);
    }
}
