using LiveOps.UI;
using Runtime.Extensions;

namespace Runtime.Gameplay.Manager;

/// <summary>Plays by itself, level after level and scene after scene, until it is stopped. For developers.</summary>
public sealed class AutoPlayer(GameDirector director)
{
    private const int FramesBetweenTaps = 3;

    private static readonly PerRun<bool> s_skipAnimations = new();

    private CancellationTokenSource? _run;

    public static bool IsOn
    {
        get => DataManager.Transitioned.IsAutoPlayActive;
        private set => DataManager.Transitioned.IsAutoPlayActive = value;
    }

    /// <summary>It taps in every frame.</summary>
    public static bool SkipAnimations { get => s_skipAnimations.Value; set => s_skipAnimations.Value = value; }

    public void Start()
    {
        if (IsOn) return;
        IsOn = true;
        GoOn();
    }

    public void Stop()
    {
        if (!IsOn) return;
        IsOn = false;
        _run?.Cancel();
        MessagesManager.Instance.ShowToast("Auto Play Stopped!");
    }

    /// <summary>If it is on, it also plays in this scene.</summary>
    public void GoOn()
    {
        if (!IsOn) return;
        MessagesManager.Instance.ShowToast("Auto Play Started!");
        _run = CancellationTokenSource.CreateLinkedTokenSource(director.Owner.DestroyToken);
        RunAutoPlayAsync(_run.Token).Forget(nameof(AutoPlayer));
    }

    private async Task RunAutoPlayAsync(CancellationToken token)
    {
        while (IsOn)
        {
            await Frames.Until(() => director.IsReadyForTap, token);
            ChooseItem()?.CheckMove();
            await Frames.Count(SkipAnimations ? 1 : FramesBetweenTaps, token);
        }
    }

    /// <summary>
    /// An item that a box wants, else one from the shelf that is easiest to dig into, else any. Null while it waits, for a box to
    /// close or for a shelf to come into sight.
    /// </summary>
    public GoodsItem? ChooseItem()
    {
        var boxes = director.BoxesContainer.ActualPlayingBoxes;
        if (boxes.Exists(static box => box.AvailableSlotCount == 0)) return null;
        var front = director.EntitiesManager.FrontLayerItems.FindAll(static item => item.IsFreeToTap);
        var candidates = front.FindAll(item => boxes.Exists(box => box.ID == item.ID));
        if (candidates.Count == 0 && boxes.Count > 0 && FindShelfToDigInto() is { } shelf)
            candidates = front.FindAll(item => item.Shelf == shelf);
        if (candidates.Count == 0) candidates = front;
        return candidates.FindAll(static item => item.CanBeTapped).GetRandomFromList();
    }

    /// <summary>The open shelf with the blocked item that is nearest to the front; of equals, the last.</summary>
    private Shelf? FindShelfToDigInto() => director.EntitiesManager.ActiveItems
        .Where(static item => item is { DirariPoint: >= 1, LayerNumber: > 0, Shelf.IsLocked: false })
        .OrderByDescending(static item => item.DirariPoint)
        .LastOrDefault()?.Shelf;
}
