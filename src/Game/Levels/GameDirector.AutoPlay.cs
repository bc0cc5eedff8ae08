using LiveOps.Data;
using LiveOps.UI;
using Runtime.Extensions;

namespace Runtime.Gameplay.Manager;

/// <summary>Plays by itself, level after level: for developers, and to prove levels.</summary>
public sealed partial class GameDirector
{
    private const int FramesBetweenTaps = 3;

    private static readonly PerRun<bool> s_skipAnimations = new();

    private CancellationTokenSource? _autoPlayCancellationTokenSource;

    public static bool IsInAutoPlayMode
    {
        get => DataManager.Transitioned.IsAutoPlayActive;
        private set => DataManager.Transitioned.IsAutoPlayActive = value;
    }

    /// <summary>Auto-play taps in every frame.</summary>
    public static bool SkipAnimations { get => s_skipAnimations.Value; set => s_skipAnimations.Value = value; }

    /// <summary>Whether a tap would be taken now.</summary>
    public bool IsReadyForTap => !IsGameEnded && !BoxesContainer.IsAnimating && !MainScreen.IsBusy(true)
        && !CacheHoles.IsFullHoleOccupied && HasAllowLevelInteraction && !IsBoosterBeingUsed;

    public static void ToggleSkipAnimation() => SkipAnimations = !SkipAnimations;

    public void AutoPlay()
    {
        if (IsInAutoPlayMode) return;
        IsInAutoPlayMode = true;
        PartialInitializeAutoPlay();
    }

    public void StopAutoPlay()
    {
        if (!IsInAutoPlayMode) return;
        IsInAutoPlayMode = false;
        _autoPlayCancellationTokenSource?.Cancel();
        MessagesManager.Instance.ShowToast("Auto Play Stopped!");
    }

    /// <summary>It goes on in every new game scene.</summary>
    private void PartialInitializeAutoPlay()
    {
        if (!IsInAutoPlayMode) return;
        MessagesManager.Instance.ShowToast("Auto Play Started!");
        _autoPlayCancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(Owner.DestroyToken);
        RunAutoPlayAsync(_autoPlayCancellationTokenSource.Token).Forget(ToString());
    }

    private async Task RunAutoPlayAsync(CancellationToken token)
    {
        while (IsInAutoPlayMode)
        {
            await Frames.Until(() => IsReadyForTap, token);
            ChooseItemToTap()?.CheckMove();
            await Frames.Count(SkipAnimations ? 1 : FramesBetweenTaps, token);
        }
    }

    /// <summary>
    /// What a fair player would tap: a golden item or one that a box wants, else one that stands before such an item. Null
    /// while it waits, for a box to close or for a shelf to come into sight.
    /// </summary>
    public GoodsItem? ChooseItemToTap()
    {
        var boxes = BoxesContainer.ActualPlayingBoxes;
        if (boxes.Exists(static box => box.AvailableSlotCount == 0)) return null;
        var front = EntitiesManager.FrontLayerItems.FindAll(static item => item.IsFreeToTap);
        var choice = front.FindAll(item => item is GoldenItem || boxes.Exists(box => box.ID == item.ID));
        if (choice.Count == 0)
        {
            var hidden = EntitiesManager.ActiveItems.Where(item => item.LayerNumber > 0 && front.Exists(free => free.Shelf == item.Shelf))
                .OrderByDescending(item => boxes.Exists(box => box.ID == item.ID)).ThenBy(static item => item.DirariPoint).FirstOrDefault();
            choice = hidden == null ? front : front.FindAll(item => item.Shelf == hidden.Shelf);
        }
        return choice.FindAll(static item => item.CanBeTapped).GetRandomFromList();
    }
}
