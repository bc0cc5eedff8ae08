using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// Plays as people do on the sofa; levels are tuned to it. It sees only what is on the screen and plans one box ahead: it digs
/// where the back row shows what a box wants. Now and then it taps the wrong food, or digs without looking. A filling tray
/// makes it more careful.
/// </summary>
/// <param name="seed">The same seed makes the same mistakes.</param>
public sealed class CasualPlayer(int seed) : PlayerHabit
{
    private const float Pace = .8f, Thought = 1.4f, Patience = 2.5f;
    /// <summary>Seconds that it watches travelling grills for something better, for each taken hole and one more.</summary>
    private const float Watching = 1.5f;
    /// <summary>The share of taps that go to any food although one is wanted.</summary>
    private const float Slips = .05f;
    /// <summary>The share of digs that begin without a look at the back rows.</summary>
    private const float Guesses = .4f;
    /// <summary>With so few free holes it errs half as often.</summary>
    private const int FewHoles = 2;

    private readonly RandomSource _chance = new(seed);
    /// <summary>The grill whose front row it has begun to clear.</summary>
    private Shelf? _dug;

    public override GoodsItem? Choose(float pause)
    {
        if (pause < Pace) return null;
        if (Wanted is { Count: > 0 } wanted) return AnyOf(Errs(Slips) ? InFront : wanted);
        if (pause < Thought || pause < Patience && IsChangeExpected) return null;
        if (IsAnyGrillTravelling && pause < Thought + Watching * (1 + Director.CacheHoles.OccupiedHolesCount)) return null;

        var seen = InFront;
        if (seen.Count == 0) return null;
        var item = Errs(Guesses) ? AnyOf(seen) : Dig(seen);
        _dug = item.Shelf;
        return item;
    }

    private static bool IsAnyGrillTravelling =>
        Director.EntitiesManager.Shelves.Exists(static shelf => shelf is IMovingShelf && !shelf.IsEmpty);

    private bool Errs(float share) => _chance.Value < (Director.CacheHoles.FreeHolesCount <= FewHoles ? share / 2 : share);

    private GoodsItem AnyOf(List<GoodsItem> items) => items[_chance.Range(0, items.Count)];

    /// <summary>From the most promising grill, it takes what the tray holds already: the next box may ask for that.</summary>
    private GoodsItem Dig(List<GoodsItem> seen)
    {
        var grill = seen.GroupBy(static item => item.Shelf!).MaxBy(grill => Promise(grill.Key) + _chance.Value)!;
        return grill.MaxBy(static item => Director.CacheHoles.ItemsInCache.Count(waiting => waiting.ID == item.ID))!;
    }

    /// <summary>A wanted food in the back row counts most, then a short front row. It does not count the holes that are left.</summary>
    private float Promise(Shelf grill)
    {
        if (grill.FrontLayerItems.Any(static item => item.IsIced)) return -10;
        var showsWanted = grill.BackLayerItems.Any(static item => !item.HasMechanic && HasBox(item.ID));
        var leadsOn = grill.LayerAmount > 0 || grill.MoveType == CellMoveType.Falling;
        return (showsWanted ? 3 : 0) + (leadsOn ? 2 : 0) + (grill == _dug ? .5f : 0) - grill.FrontLayerItems.Count;
    }
}
