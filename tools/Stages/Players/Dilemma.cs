using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// What a grill costs and brings when nothing is left but to dig. Players like the moments in which no grill is plainly the best.
/// </summary>
/// <param name="Cost">Foods that must go to the tray before the back row comes forward.</param>
/// <param name="Gains">Foods of the back row that each open box takes.</param>
internal sealed record Dilemma(int Cost, int[] Gains)
{
    /// <summary>Whether one grill costs less and another brings more, or even the cheapest costs two foods.</summary>
    public static bool IsThere()
    {
        var options = LevelPlayer.Director.EntitiesManager.Shelves.Where(IsOpen).Select(Of)
            .Where(static option => option.Gains.Sum() > 0).ToList();
        if (options.Count == 0) return false;
        var best = options.Where(option => !options.Exists(other => other.Beats(option))).ToList();
        return options.Min(static option => option.Cost) > 1
            || best.Exists(option => option.Cost != best[0].Cost || !option.Gains.SequenceEqual(best[0].Gains));
    }

    private static bool IsOpen(Shelf grill) =>
        grill is { IsEmpty: false, IsLocked: false } && grill.FrontLayerItems.All(static item => item.IsFreeToTap);

    private static Dilemma Of(Shelf grill) => new(grill.FrontLayerItems.Count, [.. LevelPlayer.Director.BoxesContainer.ActualPlayingBoxes
        .Select(box => Math.Min(box.AvailableSlotCount, grill.BackLayerItems.Count(item => item.ID == box.ID && !item.HasMechanic)))]);

    private bool Beats(Dilemma other) => Cost <= other.Cost && Gains.Zip(other.Gains).All(static gain => gain.First >= gain.Second)
        && (Cost < other.Cost || Gains.Sum() > other.Gains.Sum());
}
