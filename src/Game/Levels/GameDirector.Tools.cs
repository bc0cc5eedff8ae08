using LiveOps.UI;
using Runtime.Extensions;

namespace Runtime.Gameplay.Manager;

// For developers: the director plays by itself, and tries the editor's levels.
public sealed partial class GameDirector
{
    private const int FramesBetweenTaps = 3;

    private static readonly PerRun<bool> s_skipAnimations = new();

    private CancellationTokenSource? _autoPlayCancellationTokenSource;
    private bool m_editingLevel;

    public static bool IsInAutoPlayMode
    {
        get => DataManager.Transitioned.IsAutoPlayActive;
        private set => DataManager.Transitioned.IsAutoPlayActive = value;
    }

    /// <summary>Auto-play taps in every frame.</summary>
    public static bool SkipAnimations { get => s_skipAnimations.Value; set => s_skipAnimations.Value = value; }

    /// <summary>A tap on food would be taken now, and the boxes stand still for it.</summary>
    public bool IsReadyForTap => MayPlayerAct && !BoxesContainer.IsAnimating && !CacheHoles.IsFullHoleOccupied && !IsBoosterBeingUsed;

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
            ChooseAutoPlayItem()?.CheckMove();
            await Frames.Count(SkipAnimations ? 1 : FramesBetweenTaps, token);
        }
    }

    /// <summary>
    /// An item that a box wants, else one from the shelf that is easiest to dig into, else any. Null while it waits, for a box to
    /// close or for a shelf to come into sight.
    /// </summary>
    public GoodsItem? ChooseAutoPlayItem()
    {
        var boxes = BoxesContainer.ActualPlayingBoxes;
        if (boxes.Exists(static box => box.AvailableSlotCount == 0)) return null;
        var front = EntitiesManager.FrontLayerItems.FindAll(static item => item.IsFreeToTap);
        var candidates = front.FindAll(item => boxes.Exists(box => box.ID == item.ID));
        if (candidates.Count == 0 && boxes.Count > 0 && FindShelfToDigInto() is { } shelf)
            candidates = front.FindAll(item => item.Shelf == shelf);
        if (candidates.Count == 0) candidates = front;
        return candidates.FindAll(static item => item.CanBeTapped).GetRandomFromList();
    }

    /// <summary>The open shelf with the blocked item that is nearest to the front; of equals, the last.</summary>
    private Shelf? FindShelfToDigInto() => EntitiesManager.ActiveItems
        .Where(static item => item is { DirariPoint: >= 1, LayerNumber: > 0, Shelf.IsLocked: false })
        .OrderByDescending(static item => item.DirariPoint)
        .LastOrDefault()?.Shelf;

    // The level editor gets every level that is loaded, and may ask for its own to be played.

    public required RuntimeLevelEditor LevelEditor
    {
        get;
        init
        {
            field = value;
            value.onTestLevel += OnTestLevel;
        }
    }

    public void SetActiveLevelEditor(bool val) => LevelEditor.Owner.SetActive(val);

    private void OnTestLevel(LevelInfo level)
    {
        m_editingLevel = true;
        ResetLevel();
        SetActiveLevelEditor(false);
    }

    /// <summary>The editor's record if a test of it was asked for, once; otherwise null.</summary>
    private LevelInfo? TakeLevelToTest()
    {
        var level = m_editingLevel ? LevelEditor.TempLevelData : null;
        m_editingLevel = false;
        return level;
    }
}
