using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Counts the food of the running level, and throws when the books do not add up.</summary>
public sealed class BoardAudit
{
    private readonly Dictionary<int, int> _waiting = [];
    private readonly HashSet<GoodsItem> _seen = [];
    private CacheHoles? _tray;
    private List<CacheHole> _trayHoles = [];

    /// <summary>Every item is in one place or has been served once, and no colour has more open holes than food.</summary>
    public void Check()
    {
        if (GameDirector.Current is not { LevelLoaded: true, Flow.IsCancellationRequested: false } director) return;
        if (director.EntitiesManager.Shelves.Count == 0) return; // between two levels
        CountWaitingFood(director);
        var difficulty = director.GameDifficultyManager;
        if (_seen.Count + difficulty.ScrewMoved != difficulty.TotalScrew)
            throw new InvalidOperationException($"{_seen.Count} wait, {difficulty.ScrewMoved} are served, of {difficulty.TotalScrew}");
        foreach (var (color, holes) in difficulty.ActiveBoxColorsAndAmount)
        {
            var food = _waiting.GetValueOrDefault(color);
            if (holes > food) throw new InvalidOperationException($"Colour {color} has {holes} open holes for {food} items");
        }
    }

    private void CountWaitingFood(GameDirector director)
    {
        _waiting.Clear();
        _seen.Clear();
        if (_tray != director.CacheHoles) _trayHoles = director.CacheHoles.Owner.GetAllInChildren<CacheHole>(includeInactive: true);
        _tray = director.CacheHoles;
        foreach (var item in director.EntitiesManager.GoodsItems)
            if (item.State == eScrewState.InShelf) Count(item);
        foreach (var hole in _trayHoles.Concat(_tray.Cart.Holes))
            if ((hole.LinkingItem ?? hole.MovingItem) is { } item) Count(item);
    }

    private void Count(GoodsItem item)
    {
        if (!_seen.Add(item)) throw new InvalidOperationException($"An item of colour {item.ID} is in two places");
        _waiting[item.ID] = _waiting.GetValueOrDefault(item.ID) + 1;
    }
}
