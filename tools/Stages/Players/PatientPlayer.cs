using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Takes golden items and gives boxes what they want. When nothing fits it waits for boxes, locks and grills on their way, and then
/// clears the front row of a grill for what shows behind.
/// </summary>
public abstract class PatientPlayer : PlayerHabit
{
    private const float Pace = .7f, Thought = 1.2f, Patience = 3;
    /// <summary>Seconds that it waits for a travelling grill to come back.</summary>
    private const float Lap = 14;

    public sealed override GoodsItem? Choose(float pause)
    {
        if (pause < Pace) return null;
        if (Wanted is { Count: > 0 } wanted) return ChooseWanted(wanted);
        if (pause < Thought || pause < Patience && IsChangeExpected || pause < Lap && Free.Exists(IsWanted)) return null;
        var grills = (pause < Lap ? Free : InFront).Select(static item => item.Shelf!).Distinct().ToList();
        if (grills.Count == 0) return null;
        return ChooseGrill(grills).FrontLayerItems.Where(static item => item.CanBeTapped).MaxBy(static item => InSight(item.ID));
    }

    /// <summary>Which of these a box gets first.</summary>
    protected abstract GoodsItem ChooseWanted(List<GoodsItem> items);

    /// <summary>The grill to clear, although no box wants what lies in front there.</summary>
    protected abstract Shelf ChooseGrill(List<Shelf> grills);

    /// <summary>Items of a colour that are seen: of what there is most, the next box will ask.</summary>
    private static int InSight(int color) =>
        Director.EntitiesManager.FrontLayerItems.Concat(Director.CacheHoles.ItemsInCache).Count(item => item.ID == color);
}
