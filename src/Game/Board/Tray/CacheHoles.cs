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

    /// <summary>Raised with the number of free holes after an item from a shelf has landed.</summary>
    public event Action<int>? OnFreeCacheHoleCountChanged;

    public CacheLayoutMode CurrentLayoutMode { get; private set; }
    public bool IsAnimating { get; private set; }
    /// <summary>The height in the stall's picture down to which tray, belt and cart reach.</summary>
    public float LowerEdge => MathF.Max(CounterEdge, Cart.LowerEdge);
    /// <summary>The same without the cart.</summary>
    public float CounterEdge => CurrentBelt?.LowerEdge ?? BoardFit.TrayEdge;

    /// <summary>The plain tray with its holes.</summary>
    public SceneObject Picture => Owner.Parent!;
    /// <summary>Moves with all holes on it.</summary>
    private Transform Board => Picture.Transform;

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
        IsShoppingCartReady = false;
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
        ShowPlaces();
        foreach (var mask in cacheMasks) mask.SetActive(CurrentLayoutMode == CacheLayoutMode.HalfRectConveyorBelt);
        Cart.ParkBelow(CounterEdge);
        UpdateCacheProgress();
        if (IsOnBelt) RepositionOnSpline();
        else _horizontalGrid.SetSpaceAndRepositionNow(HoleRoom / amount);
    }

    private void ShowPlaces()
    {
        for (var i = 0; i < _activeHoleAmount; i++) _holes[i].ShowPlace(IsOnBelt ? null : _activeHoleAmount - 1 - i);
    }

    /// <summary>The plain tray drops onto its shelf.</summary>
    public override void HandleLevelStarted()
    {
        Cart.HandleOnLevelStart();
        if (!IsOnBelt) Board.TweenLocalMoveY(0, DropTime).From(DropHeight).SetEase(Ease.OutBounce);
    }

    public override void HandleLevelDisposed()
    {
        Tween.KillAll(Board.Owner, complete: true);
        EndSweep();
        Cart.HandleOnLevelDisposed();
        foreach (var hole in _holes) hole.ResetHole();
        IsAnimating = false;
        StopAllWarningAnimations();
    }

    protected override void OnDisabled() => OnFreeCacheHoleCountChanged = null;

    /// <summary>A new box is there: items that it wants leave the tray one after the other, then the cart.</summary>
    public async Task HandleOnNewBoxAppear()
    {
        var token = GameFlowCancellationToken;
        foreach (var hole in _holes) await hole.CheckMove(token);
        if (IsShoppingCartReady) Cart.CheckMove().Forget(Cart.ToString());
    }

    /// <summary>The tray booster: one more hole for this level. False when all are open.</summary>
    public async Task<bool> AddMoreHole()
    {
        if (NextLockedHole is not { } hole) return false;
        var token = GameFlowCancellationToken;
        using var hold = GameDirector.Instance.HoldInteraction();
        IsAnimating = true;
        try
        {
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_tray);
            hole.SetLockedStatus(false);
            _activeHoleAmount++;
            ShowPlaces();
            UpdateCacheProgress();
            if (IsOnBelt) RepositionOnSpline();
            else await _horizontalGrid.SetSpaceAndRepositionSmooth(HoleRoom / _activeHoleAmount).Wait(token);
            BoardEffects.Play(BoardEffects.Sparkle, hole.Transform.Position);
            await hole.PlayPopOutAnimation().Wait(token);
            return true;
        }
        finally
        {
            if (!token.IsCancellationRequested) IsAnimating = false;
        }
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
        WarnWhenNearlyFull();
        OnFreeCacheHoleCountChanged?.Invoke(FreeHolesCount);
    }

    private void HandleOnHoleChanged(bool isLinked)
    {
        UpdateCacheProgress();
        if (!isLinked) StopWarningWhenThereIsRoom();
    }
}
