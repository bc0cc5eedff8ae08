namespace Runtime.Gameplay;

public sealed partial class BoxesContainer
{
    /// <summary>Every box in the row, closing ones included.</summary>
    public List<Box> ActiveBoxes => [.. _slots.Select(static slot => slot.Box).OfType<Box>()];
    /// <summary>The boxes that still take items, or will.</summary>
    public List<Box> ActualPlayingBoxes => ActiveBoxes.FindAll(static box => !box.IsCompleted);
    public List<Box> VisiblePlayingBoxes => ActualPlayingBoxes;
    /// <summary>No slot is left to open.</summary>
    public bool IsFullSlot => NextLockedSlot == null;
    /// <summary>An open slot has no box.</summary>
    public bool HasEmptySlot => _slots.Exists(static slot => slot.IsUnlocked && slot.IsFree);
    /// <summary>One more slot would get its box at once: only then may it be sold.</summary>
    public bool WouldFillNewSlot => !HasEmptySlot && GameDirector.Instance.GameDifficultyManager.HasFoodForABox;
    private BoxSlot? NextLockedSlot => _slots.Find(static slot => !slot.IsUnlocked) ?? PreviewBox.CurrentSlot;
    private bool IsBoxesAnimating => ActiveBoxes.Exists(static box => box.IsAnimating);
    private bool IsBoxOnItsWay => _slots.Exists(static slot => slot.IsAnimating);

    /// <summary>Moves that the nearest box still asks for.</summary>
    public int RequiredMovesToCompleteAnyBox => ActualPlayingBoxes
        .Select(static box => GameDirector.Instance.GameDifficultyManager.ComputeDirariTypePoint(box.ID, box.AvailableSlotCount))
        .DefaultIfEmpty().Min();

    /// <summary>The paint that boxes of this colour id have in the running level.</summary>
    public string PaintOf(int color) => _paints.GetValueOrDefault(color, BoxPaints.Usual);

    /// <summary>Where an item of this colour can go now. Boxes that arrive or close take nothing.</summary>
    public Hole? GetFreeHole(int color)
    {
        foreach (var slot in _slots)
            if (slot.Box is { IsAnimating: false } box && box.GetFreeHole(color) is { } hole) return hole;
        return null;
    }
}
