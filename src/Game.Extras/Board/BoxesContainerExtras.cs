namespace Runtime.Gameplay;

/// <summary>More about the row of boxes.</summary>
public static class BoxesContainerExtras
{
    extension(BoxesContainer row)
    {
        public static Vector2 GetBoxOffSet(int boxCount) => Vector2.Zero;

        public List<Box> VisiblePlayingBoxes => row.ActualPlayingBoxes;

        /// <summary>Gives the preview's box to the first open slot that has none and is getting none.</summary>
        public async Task CheckEmptySlots()
        {
            var slots = row.Owner.Children.Select(static child => child.Get<BoxSlot>());
            var free = slots.FirstOrDefault(static slot => slot is { IsUnlocked: true, IsFree: true, IsAnimating: false });
            if (free == null || !row.PreviewBox.HasBoxToGive) return;
            if (row.PreviewBox.DetachCurrentBox() is { } box) await free.ReceiveExternalBox(box);
        }
    }
}
