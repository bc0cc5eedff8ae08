namespace Runtime.Gameplay;

public sealed partial class BoxesContainer
{
    private const int RestBeforeJoining = 500;

    private static readonly PerRun<bool> s_enablePreviewBox = new();

    /// <summary>Shows the next box beside the row, in place of the locked slots. The game ships without it.</summary>
    public static bool EnablePreviewBox { get => s_enablePreviewBox.Value; set => s_enablePreviewBox.Value = value; }

    public required PreviewBox PreviewBox { get; init; }

    /// <summary>Gives the preview's box to the first open slot that has none.</summary>
    public async Task CheckEmptySlots()
    {
        if (!PreviewBox.HasBoxToGive || _slots.Find(static slot => slot.IsUnlocked && slot.IsFree) is not { } free) return;
        if (PreviewBox.DetachCurrentBox() is { } box) await free.ReceiveExternalBox(box);
    }

    /// <summary>The preview's slot was opened: it becomes the first of the row.</summary>
    private async Task TakeInPreviewSlot(Func<bool>? waitUntilFunc)
    {
        PreviewBox.DropBoxIfStale();
        var slot = PreviewBox.DetachCurrentSlot()!;
        slot.Owner.SetParent(Owner);
        slot.Owner.SetAsFirstSibling();
        _slots.Insert(0, slot);
        for (var i = 0; i < _slots.Count; i++) _slots[i].SetID(i);

        await Frames.Milliseconds(RestBeforeJoining, GameFlowCancellationToken);
        var closingUp = _grid.SetSpaceAndRepositionSmooth(GetBoxSpacing(_slots.Count));
        _ = slot.Transform.TweenScale(1, closingUp.Duration).SetTarget(slot);
        await closingUp.Wait(GameFlowCancellationToken);
        await CheckCreateBox(isAddingMoreBox: true); // it may have come without a box
        await GameDirector.Instance.CacheHoles.HandleOnNewBoxAppear();
        if (_slots.Count >= AllSlots) return;
        if (waitUntilFunc != null) await Frames.Until(waitUntilFunc, GameFlowCancellationToken);
        PreviewBox.CreateSlot();
    }
}
