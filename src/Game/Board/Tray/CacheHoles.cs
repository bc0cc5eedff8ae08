using Runtime.Gameplay.Manager;

namespace Runtime.Gameplay;

/// <summary>
/// The tray: items that no box wants yet wait in its holes. When no hole is free, nothing can be tapped any more.
/// </summary>
public sealed partial class CacheHoles : BaseManager, IAnimate
{
    /// <summary>The tray's length: the more holes are open, the closer they lie.</summary>
    private const float HoleRoom = 19.6f;
    private const float DropTime = .55f, DropHeight = 9;

    [NotCopied] private CacheHole[] _holes = [];
    private HorizontalGrid _horizontalGrid = null!;
    private int _activeHoleAmount;
    private bool _isWarningPlaying;

    /// <summary>Free holes, after an item from a shelf has landed.</summary>
    public event Action<int>? OnFreeCacheHoleCountChanged;

    public CacheLayoutMode CurrentLayoutMode { get; private set; }
    public bool IsAnimating { get; private set; }
    /// <summary>Moves with all holes on it.</summary>
    private Transform Board => Owner.Parent!.Transform;

    public override void Initialize(CancellationToken cancellationToken)
    {
        base.Initialize(cancellationToken);
        _holes = [.. Owner.GetAllInChildren<CacheHole>(includeInactive: true)];
        for (var i = 0; i < _holes.Length; i++)
        {
            _holes[i].Name = "Hole " + i;
            _holes[i].OnCacheReceiveItem += HandleOnCacheReceiveItem;
            _holes[i].RegisterOnChange(HandleOnHoleChanged);
        }
        _horizontalGrid = Get<HorizontalGrid>()!;
        GameDirector.Instance.AnimatingSystem.Register(this);
    }

    /// <summary>Opens the first holes for a new level and lays them out.</summary>
    public void SetupCaches(int amount, HollberdJamLevelInfo hollberdJamLevelInfo)
    {
        CurrentLayoutMode = hollberdJamLevelInfo.cacheLayoutMode;
        _activeHoleAmount = amount;
        for (var i = 0; i < _holes.Length; i++)
        {
            _holes[i].SetLockedStatus(i >= amount);
            _holes[i].InitCacheHole(CurrentLayoutMode);
        }
        _horizontalGrid.SetSpaceAndRepositionNow(HoleRoom / amount);
    }

    /// <summary>The tray drops onto its shelf.</summary>
    public override void HandleLevelStarted()
    {
        var rest = Board.LocalPosition.Y;
        Board.TweenLocalMoveY(rest, DropTime).From(rest + DropHeight).SetEase(Ease.OutBounce);
    }

    public override void HandleLevelDisposed()
    {
        Tween.KillAll(Board.Owner, complete: true);
        foreach (var hole in _holes) hole.ResetHole();
        Cart.End();
        IsAnimating = false;
        StopAllWarningAnimations();
    }

    protected override void OnDisabled() => OnFreeCacheHoleCountChanged = null;

    /// <summary>A new box is there: items that it wants leave tray and cart one after the other.</summary>
    public async Task HandleOnNewBoxAppear()
    {
        foreach (var hole in (Hole[])[.. _holes, .. Cart.Holes]) await hole.CheckMove(GameFlowCancellationToken);
    }

    /// <summary>The tray booster: one more hole for this level.</summary>
    public async Task AddMoreHole()
    {
        if (NextLockedHole is not { } hole) return;
        IsAnimating = true;
        GameDirector.Instance.HasAllowLevelInteraction = false;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_tray);
        hole.SetLockedStatus(false);
        _activeHoleAmount++;
        CheckWarningIsOver();
        await _horizontalGrid.SetSpaceAndRepositionSmooth(HoleRoom / _activeHoleAmount).Wait(GameFlowCancellationToken);
        await hole.PlayPopOutAnimation().Wait(GameFlowCancellationToken);
        GameDirector.Instance.HasAllowLevelInteraction = true;
        IsAnimating = false;
    }

    /// <summary>Closes the gaps in the tray: one item after the other hops to the left.</summary>
    public async Task RunItemsMoveToLeftSide()
    {
        var waiting = _holes.Index().Where(static h => h.Item.IsLinked)
            .Select(static h => (Place: h.Index, Item: h.Item.LinkingItem!)).ToList();
        foreach (var (leftMostFree, (place, item)) in waiting.Index())
        {
            if (place == leftMostFree) continue;
            item.MoveLocallyToCacheLeftSide(Enumerable.Reverse(_holes[leftMostFree..place])).Forget(ToString());
            await Frames.Milliseconds(100, GameFlowCancellationToken);
        }
    }

    private void HandleOnCacheReceiveItem()
    {
        var free = FreeHolesCount;
        if (free <= 1 && !_isWarningPlaying)
        {
            _isWarningPlaying = true;
            GetFreeHole()?.FlashWarning();
        }
        if (free == 0) Board.TweenShakeAngle(1.5f, .4f);
        OnFreeCacheHoleCountChanged?.Invoke(free);
    }

    private void HandleOnHoleChanged(bool isLinked)
    {
        if (!isLinked) CheckWarningIsOver();
    }

    private void CheckWarningIsOver()
    {
        if (_isWarningPlaying && FreeHolesCount > 1) StopAllWarningAnimations();
    }

    private void StopAllWarningAnimations()
    {
        _isWarningPlaying = false;
        foreach (var hole in _holes) hole.StopFlashWarning();
    }
}
