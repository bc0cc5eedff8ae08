using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// What a grill costs and brings when nothing is left but to dig. Players like the moments in which no grill is plainly the best.
/// </summary>
/// <param name="Cost">Foods that must go to the tray before the back row comes forward.</param>
/// <param name="Gains">Foods of the back row that each open box takes.</param>
internal sealed record Dilemma(int Cost, int[] Gains)
{
    public static bool IsThere() => IsAmong(LevelPlayer.Director.EntitiesManager.Shelves.Where(IsOpen).Select(Of));

    /// <summary>Whether one grill costs less and another brings more, or even the cheapest costs two foods.</summary>
    public static bool IsAmong(IEnumerable<Dilemma> grills)
    {
        var options = grills.Where(static option => option.Gains.Sum() > 0).ToList();
        if (options.Count == 0) return false;
        var best = options.Where(option => !options.Exists(other => other.Beats(option))).ToList();
        return options.Min(static option => option.Cost) > 1
            || best.Exists(option => option.Cost != best[0].Cost || !option.Gains.SequenceEqual(best[0].Gains));
    }

    private static bool IsOpen(Shelf grill) =>
        grill is { IsEmpty: false, IsLocked: false } && grill.FrontLayerItems.All(static item => item.IsFreeToTap);

    private static Dilemma Of(Shelf grill) => new(grill.FrontLayerItems.Count, [.. LevelPlayer.Director.BoxesContainer.ActualPlayingBoxes
        .Select(box => Math.Min(box.AvailableSlotCount, grill.BackLayerItems.Count(item => item.ID == box.ID && !item.HasMechanic)))]);

    private bool Beats(Dilemma other)
    {
        if (Cost > other.Cost) return false;
        var more = 0;
        for (var box = 0; box < Gains.Length; box++)
        {
            if (Gains[box] < other.Gains[box]) return false;
            more += Gains[box] - other.Gains[box];
        }
        return more > 0 || Cost < other.Cost;
    }
}
