using Runtime.Gameplay;

namespace Stages;

/// <summary>Thinks three moves through before it takes the first, and reckons with the boxes that will come.</summary>
/// <param name="seed">The same seed chooses alike between equally good moves.</param>
public sealed class PlanningPlayer(int seed) : PatientPlayer
{
    private readonly RandomSource _chance = new(seed);
    /// <summary>The grill that it has chosen, and what the board was like then: it may have to wait until that grill travels by.</summary>
    private (int Board, Shelf? Grill) _plan;

    protected override GoodsItem ChooseWanted(List<GoodsItem> items)
    {
        if (items is [var only]) return only;
        var grills = Sort(Free.Select(static item => item.Shelf!));
        var board = LookAt(grills);
        return Foresight.ChooseBest(items,
            item => (board.Take(grills.IndexOf(item.Shelf!), ColorOf(item)), -item.Shelf!.FrontLayerItems.Count), _chance);
    }

    protected override Shelf ChooseGrill(List<Shelf> grills)
    {
        var seen = new HashCode();
        foreach (var grill in grills) seen.Add(grill);
        foreach (var item in Free.Concat(Director.CacheHoles.ItemsInCache)) seen.Add(item);
        foreach (var box in Director.BoxesContainer.ActualPlayingBoxes) seen.Add(box);
        var now = seen.ToHashCode();
        if (_plan.Board == now) return _plan.Grill!;
        var sorted = Sort(grills);
        var board = LookAt(sorted);
        _plan = (now, Foresight.ChooseBest(grills, grill => board.Clear(sorted.IndexOf(grill)), _chance));
        return _plan.Grill!;
    }

    private static List<Shelf> Sort(IEnumerable<Shelf> grills) => [.. grills.Distinct().OrderBy(static grill => grill.CurrentFloor)];

    private static Foresight LookAt(List<Shelf> grills) => new(
        grills.Select(See),
        Director.BoxesContainer.ActualPlayingBoxes.Select(static box => (box.ID, box.AvailableSlotCount)),
        Director.CacheHoles.ItemsInCache.Select(static item => item.ID),
        Director.CacheHoles.FreeHolesCount);

    private static Foresight.Grill See(Shelf grill)
    {
        var front = grill.FrontLayerItems.Select(static item => item.IsIced ? Foresight.Frozen : ColorOf(item));
        var back = grill.BackLayerItems.Select(static item => item.HasMechanic ? Foresight.Unknown : ColorOf(item));
        var rowsInSight = grill is SingleShelf ? 0 : 1;
        return new([.. front], [.. back], grill.LayerAmount > rowsInSight || grill.MoveType == CellMoveType.Falling);
    }

    private static int ColorOf(GoodsItem item) => Math.Max(Foresight.Unknown, item.ID);
}
