using Runtime.Gameplay;

namespace Stages;

/// <summary>Thinks three moves through before it takes the first, and reckons with the boxes that will come.</summary>
public sealed class PlanningPlayer : PatientPlayer
{
    /// <summary>The grill that it has chosen, and what the board was like then: it may have to wait until that grill travels by.</summary>
    private (int Board, Shelf? Grill) _plan;

    protected override GoodsItem ChooseWanted(List<GoodsItem> items)
    {
        if (items is [var only]) return only;
        var board = new Foresight(Free.Select(static item => item.Shelf!));
        return items.MaxBy(item => (board.Take(item), -item.Shelf!.FrontLayerItems.Count))!;
    }

    protected override Shelf ChooseGrill(List<Shelf> grills)
    {
        var seen = new HashCode();
        foreach (var grill in grills) seen.Add(grill);
        foreach (var item in Free.Concat(Director.CacheHoles.ItemsInCache)) seen.Add(item);
        foreach (var box in Director.BoxesContainer.ActualPlayingBoxes) seen.Add(box);
        var now = seen.ToHashCode();
        if (_plan.Board != now) _plan = (now, grills.MaxBy(new Foresight(grills).Clear));
        return _plan.Grill!;
    }
}
