using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Gives boxes what they want, the nearly full ones first. When nothing fits it waits for boxes on their way, and then
/// clears the grill that costs the fewest holes of the tray for what shows behind. The last hole it leaves free while
/// it can.
/// </summary>
public sealed class AttentivePlayer : PlayerHabit
{
    private const float Pace = .7f, Thought = 1.2f, Patience = 3;
    private const int BoxesAtOnce = 2;

    public override GoodsItem? Choose(float pause)
    {
        if (pause < Pace) return null;
        if (Wanted is { Count: > 0 } wanted) return wanted.MinBy(static item => (HolesLeft(item.ID), item.Shelf!.FrontLayerItems.Count));
        if (pause < Thought || pause < Patience && IsBoxExpected) return null;

        var free = Director.CacheHoles.FreeHolesCount;
        var grill = InFront.GroupBy(static item => item.Shelf!).MinBy(grill => Price(grill.Key, free));
        return grill?.MaxBy(static item => InSight(item.ID));
    }

    private static bool IsBoxExpected => Director.IsAnimationInProgress || Director.BoxesContainer.ActualPlayingBoxes.Count < BoxesAtOnce;

    private static int HolesLeft(int color) =>
        Director.BoxesContainer.ActualPlayingBoxes.Where(box => box.ID == color).Min(static box => box.AvailableSlotCount);

    /// <summary>Tray holes that it takes to bring the back row forward, less what comes of it.</summary>
    private static float Price(Shelf grill, int free)
    {
        var cost = grill.FrontLayerItems.Count;
        var hidden = grill.BackLayerItems;
        var gain = hidden.Count(static item => Director.BoxesContainer.ActualPlayingBoxes.Exists(box => box.ID == item.ID));
        return cost - gain * .9f + (gain > 0 ? 0 : hidden.Count > 0 ? 3 : 6) + (cost >= free ? 10 : 0);
    }

    /// <summary>Items of a colour that are seen: of what there is most, the next box will ask.</summary>
    private static int InSight(int color) =>
        Director.EntitiesManager.FrontLayerItems.Concat(Director.CacheHoles.ItemsInCache).Count(item => item.ID == color);
}
