using Runtime.Gameplay;

namespace Stages;

/// <summary>Thinks three moves through before it takes the first, and reckons with the boxes that will come.</summary>
public sealed class PlanningPlayer : PatientPlayer
{
    protected override GoodsItem ChooseWanted(List<GoodsItem> items)
    {
        if (items is [var only]) return only;
        var board = new Foresight(Free.Select(static item => item.Shelf!));
        return items.MaxBy(item => (board.Take(item), -item.Shelf!.FrontLayerItems.Count))!;
    }

    protected override Shelf ChooseGrill(List<Shelf> grills)
    {
        var board = new Foresight(grills);
        return grills.MaxBy(board.Clear)!;
    }
}
