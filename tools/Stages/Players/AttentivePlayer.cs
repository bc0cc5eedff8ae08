using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Takes golden items and gives boxes what they want, the nearly full ones first. When nothing fits it waits for boxes,
/// locks and grills on their way, and then clears the grill that costs the fewest holes of the tray for what shows behind.
/// The last hole it leaves free while it can.
/// </summary>
public sealed class AttentivePlayer : PlayerHabit
{
    private const float Pace = .7f, Thought = 1.2f, Patience = 3;
    /// <summary>Seconds that it waits for a travelling grill to come back.</summary>
    private const float Lap = 14;

    public override GoodsItem? Choose(float pause)
    {
        if (pause < Pace) return null;
        if (Wanted is { Count: > 0 } wanted) return wanted.MinBy(static item => (HolesLeft(item.ID), item.Shelf!.FrontLayerItems.Count));
        if (pause < Thought || pause < Patience && IsChangeExpected || pause < Lap && Free.Exists(IsWanted)) return null;

        var free = Director.CacheHoles.FreeHolesCount;
        var grill = (pause < Lap ? Free : InFront).GroupBy(static item => item.Shelf!)
            .MinBy(grill => (Price(grill.Key, free), grill.Any(static item => item.CanBeTapped) ? 0 : 1));
        return grill?.Where(static item => item.CanBeTapped).MaxBy(static item => InSight(item.ID));
    }

    private static int HolesLeft(int color) =>
        Director.BoxesContainer.ActualPlayingBoxes.Where(box => box.ID == color).Min(static box => (int?)box.AvailableSlotCount) ?? 0;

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

    /// <summary>Items of a colour that are seen: of what there is most, the next box will ask.</summary>
    private static int InSight(int color) =>
        Director.EntitiesManager.FrontLayerItems.Concat(Director.CacheHoles.ItemsInCache).Count(item => item.ID == color);
}
