/*
 * Builds the text of the developers' difficulty display from the manager's current state. Each
 * read recounts colours, costs and covers from the items in play, then adds the values that the
 * last choice of a box colour left in the fields. Figures about the newer mechanics come last, if
 * the remote config enables them.
 */
using System.Text;

namespace Runtime.Manager;

public sealed partial class GameDifficultyManager
{
    /// <summary>The difficulty figures that developers see over the running game.</summary>
    public string StatsString
    {
        get
        {
            var text = new StringBuilder();
            // The target passed here affects none of the printed figures: a colour's point is its
            // own cost, before any comparison.
            foreach (var color in AnalyzeColorDifficulties(_lastBoxPoint).OrderBy(static c => c.ColorID))
                text.Append($"{color.ColorID} : {color.ActiveCount} - Point :{color.ColorPoint}\n");
            // The amount includes closing boxes, while the IDs leave them out and name a colour
            // once, so the two can differ. Target Point is the value before limits: with 5 free
            // holes, a raw 5 after a last point of 0 becomes 2, since a target rises by at most 2
            // per box.
            text.Append($"\nActive Boxes Having Items Blocked By Ice: {CountActiveBoxesHavingItemBlockedByIce()}\n")
                .Append($"Active Boxes Amount : {ActiveBoxes.Count}\n")
                .Append($"Active Boxes IDs : {{{string.Join(", ", ActiveBoxColors)}}}\n\n")
                .Append($"Difficult Type: {CurrentDifficultyName}\nTarget Point: {_targetPoint}\nLast Box Point: {_lastBoxPoint}\n\n")
                .Append($"Last Chosen Color: {_lastChosenColor}\nLast Chosen Color Point: {_lastChosenColorPoint}\n\n")
                .Append($"Blocking Iced Items: {{{string.Join(", ", NonMechanicsDirariTypesBlockingIcedItems)}}}\n")
                .Append($"Iced Items: {{{string.Join(", ", IcedItems.Select(static i => i.ID))}}}\n")
                .Append($"Foil Items: {{{string.Join(", ", FoilItems.Select(static i => i.ID))}}}\n")
                .Append($"{_currentProgressConfigInfo.DebugString}\nPlay: {LevelProgress}%");
            // Peeking leaves the checkpoint queued for HandleAnyItemPicked, which removes it once
            // progress reaches it.
            if (_nearMissCheckPoints.TryPeek(out var checkpoint)) text.Append($"\nNext Near Miss Checkpoint: {checkpoint}");
            text.Append($"\nNear Miss Count: {_nearMissCount}\n");
            // Floors up to the threshold are in reach, so 6 shows as 7, the first floor beyond it.
            if (_isFallingLevel) text.Append($"Falling Level Threshold: {LevelFallingThreshold + 1}\n");
            if (DataManager.Instance.RemoteConfig.enable_new_mechanics.value) AppendMechanics(text);
            return text.ToString();
        }
    }

    private void AppendMechanics(StringBuilder text)
    {
        var levels = LevelManager.Instance;
        // Both progress thresholds are percentages, comparable with LevelProgress: ordered colours
        // are favoured from theirs onwards, blockers of iced items up to theirs.
        text.Append($"\nTotal Ordered Dirari Shelves Ratio: {levels.GetTotalOrderedDirariShelvesRatio()}\n")
            .Append($"Level Progress Allowing Spawning Ordered Dirari: {_levelProgressThresholdAllowingSpawningOrderedDirari}\n")
            .Append($"Total Foil Items Ratio: {levels.GetTotalFoilItemsRatio()}\n")
            .Append($"Get Visible Foil Items Ratio: {levels.GetVisibleFoilItemsRatio()}\n")
            .Append($"Total Iced Items Ratio: {levels.GetTotalIcedItemsRatio()}\n")
            .Append($"Visible Iced Items Ratio: {levels.GetVisibleIcedItemsRatio()}\n")
            .Append($"Non-Iced bottom layers amount per shelf: {levels.GetNonIcedBottomLayersAmountPerShelf()}\n")
            .Append($"Level Progress Allowing Pulling Up Iced Items: {_levelProgressThresholdAllowingPullingUpIcedItems}\n\n");
    }
}
