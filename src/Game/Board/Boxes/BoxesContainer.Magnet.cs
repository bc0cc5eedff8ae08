using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

public sealed partial class BoxesContainer
{
    /// <summary>The magnet booster: fills the box that is hardest to fill with the items that are easiest to reach.</summary>
    public async Task HandleMagnetBoosterTriggered()
    {
        var director = GameDirector.Instance;
        director.HasAllowLevelInteraction = false;
        await Frames.Until(() => !director.IsAnimationInProgress, GameFlowCancellationToken);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);

        if (ActualPlayingBoxes.MaxBy(box => director.GameDifficultyManager.GetColorMaxPoint(box.ID)) is { } target)
        {
            var shelves = new HashSet<Shelf>();
            var items = director.GameDifficultyManager.GetActiveItemsInShelfWithColor(target.ID)
                .OrderBy(static item => item.DirariPoint).Take(target.AvailableSlotCount).ToList();
            foreach (var item in items)
            {
                var shelf = item.Shelf!;
                shelves.Add(shelf);
                shelf.PrepareItemForDeparture(item);
                item.ForceMoveBox(target).Forget(item.ToString());
                await Frames.Milliseconds(150, GameFlowCancellationToken);
            }
            foreach (var shelf in shelves) shelf.OnPostMagnetBoosterUse();
        }
        director.HasAllowLevelInteraction = true;
    }
}
