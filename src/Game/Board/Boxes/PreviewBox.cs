namespace Runtime.Gameplay;

/// <summary>
/// A small slot beside the row that shows the next box in advance, and hands it over when a slot is free. Unlocking it adds it to the
/// row.
/// </summary>
public sealed class PreviewBox : Component, IAnimate
{
    private const int RestBeforeNext = 250;

    public event Action? OnNewPreviewBoxArrived;

    public required BoxSlot SlotTemplate { get; init; }

    public BoxSlot? CurrentSlot { get; private set; }
    public Box? CurrentBox => CurrentSlot?.Box;
    public bool HasBoxToGive => CurrentBox != null;
    /// <summary>Its next box is on the way.</summary>
    public bool IsAnimating { get; private set; }

    public void CreateSlot()
    {
        if (GameDirector.Instance.GameDifficultyManager.GetHoleNeed() < 1) return;
        RemoveSlot();
        GameDirector.Instance.AnimatingSystem.Register(this);
        CurrentSlot = SlotTemplate.Copy(Owner);
        CurrentSlot.InitSlot(0, isSlotAds: true);
        RunDelayedCreateBox(CurrentSlot, rest: 0).Forget(ToString());
    }

    /// <summary>Drops the previewed box if hammer or wand have left too few items to fill it.</summary>
    public void DropBoxIfStale()
    {
        if (CurrentBox is { } box && GameDirector.Instance.GameDifficultyManager.GetHoleNeedForBox(box.ID) != box.SlotCount)
            CurrentSlot!.ResetSlot();
    }

    /// <summary>Hands the box over, or null if it is no longer needed, and creates the next.</summary>
    public Box? DetachCurrentBox()
    {
        if (CurrentSlot is not { } slot) return null;
        DropBoxIfStale();
        var box = slot.DetachCurrentBox();
        box?.SetPreviewStatus(false);
        slot.AdsGroupVisibility = false;
        RunDelayedCreateBox(slot, RestBeforeNext).Forget(ToString());
        return box;
    }

    /// <summary>Hands the slot over, with its box.</summary>
    public BoxSlot? DetachCurrentSlot()
    {
        CurrentBox?.SetPreviewStatus(false);
        var slot = CurrentSlot;
        CurrentSlot = null;
        IsAnimating = false;
        return slot;
    }

    private async Task RunDelayedCreateBox(BoxSlot slot, int rest)
    {
        IsAnimating = true;
        await Frames.Milliseconds(rest, slot.Owner.DestroyToken);
        if (slot != CurrentSlot) return; // it has joined the row, which fills it now
        var box = await slot.CreateBox(isStart: false, isAddingMoreBox: false);
        if (box != null && box == CurrentBox) box.SetPreviewStatus(true);
        await Frames.Until(() => box is not { IsAnimating: true }, slot.Owner.DestroyToken);
        IsAnimating = false;
        if (box != null && box == CurrentBox) slot.AdsGroupVisibility = true;
        OnNewPreviewBoxArrived?.Invoke();
    }

    public void HandleLevelDisposed()
    {
        RemoveSlot();
        OnNewPreviewBoxArrived = null;
    }

    private void RemoveSlot()
    {
        if (DetachCurrentSlot() is not { } slot) return;
        slot.ResetSlot();
        slot.Owner.Destroy();
    }
}
