namespace Runtime.Gameplay;

public sealed partial class BoxesContainer
{
    private const int RestBetweenPulls = 150;

    /// <summary>
    /// The magnet booster: fills the box that is hardest to fill with the items that are easiest to reach. False when it has pulled
    /// nothing.
    /// </summary>
    public async Task<bool> HandleMagnetBoosterTriggered()
    {
        var director = GameDirector.Instance;
        var difficulty = director.GameDifficultyManager;
        var token = GameFlowCancellationToken;
        using var hold = director.HoldInteraction();
        await director.WaitForRest(token);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_magnet);
        if (ActualPlayingBoxes.MaxBy(box => difficulty.GetColorMaxPoint(box.ID)) is not { } target) return false;

        var shelves = new List<Shelf>();
        var items = difficulty.GetActiveItemsInShelfWithColor(target.ID).OrderBy(static item => item.DirariPoint);
        foreach (var item in items.Take(target.AvailableSlotCount).ToList())
        {
            if (target.GetFreeHole(item.ID) == null) break; // the cart has handed food over meanwhile
            var shelf = item.Shelf!;
            if (!shelves.Contains(shelf)) shelves.Add(shelf);
            shelf.PrepareItemForDeparture(item);
            BoardEffects.Play(BoardEffects.Ring, item.Transform.Position);
            item.ForceMoveBox(target).Forget(item.ToString());
            await Frames.Milliseconds(RestBetweenPulls, token);
        }
        foreach (var shelf in shelves) shelf.OnPostMagnetBoosterUse();
        return shelves.Count > 0;
    }
}
