namespace Runtime.Gameplay;

/// <summary>
/// The tray: items that no box wants yet wait in its holes. When no hole is free, nothing can be tapped any more.
/// </summary>
public sealed partial class CacheHoles : BaseManager, IAnimate
{
    /// <summary>The tray's length: the more holes are open, the closer they lie.</summary>
    private const float HoleRoom = 19.6f;
    private const float DropTime = .55f, DropHeight = 9;
    private const float WarningAlpha = .65f, WarningPulse = .8f;

    [NotCopied] private CacheHole[] _holes = [];
    private HorizontalGrid _horizontalGrid = null!;
    private int _activeHoleAmount;
    private float _splineStartOffset;
    private bool _isConveyorPaused;
    private bool _isWarningPlaying;
    private CacheHole? _flashingHole;
    private Tween? _warningConveyorBeltSequence;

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
            FlashLastHole();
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
        if (isLinked) return;
        StopWarningWhenThereIsRoom();
        FlashLastHole();
    }

    // The tray on a belt: its holes travel without end.

    /// <summary>The belts in the order of their layout modes.</summary>
    public required Belt[] SplineContainer { get; init; }
    /// <summary>The distance between holes as a share of the belt; 0 or less spreads them evenly.</summary>
    public float SplineSampleRate { get; set; }
    /// <summary>Turns of the belt in a second.</summary>
    public float ConveyorSpeed { get; set; } = .05f;

    public required Transform[] arrows { get; init; }
    /// <summary>Hide the ends of the half loop.</summary>
    public required SceneObject[] cacheMasks { get; init; }
    public required WorldText cacheProgressText { get; init; }
    public SpriteRenderer[] redWarningConveyorBeltImages => field ??= [.. SplineContainer.Select(static belt => belt.Warning)];

    /// <summary>Null while the holes lie in a plain row.</summary>
    private Belt? CurrentBelt => IsOnBelt ? SplineContainer[(int)CurrentLayoutMode - 1] : null;
    private bool IsOnBelt => CurrentLayoutMode != CacheLayoutMode.DirariDefault;

    /// <summary>Shows how many holes are taken: on a belt they cannot be counted at a glance.</summary>
    public void UpdateCacheProgress()
    {
        if (IsOnBelt) cacheProgressText.Text = $"{OccupiedHolesCount}/{_activeHoleAmount}";
    }

    protected override void OnLateFrame()
    {
        if (!IsOnBelt) return;
        if (!_isConveyorPaused) _splineStartOffset = Wrap(_splineStartOffset + ConveyorSpeed * Time.Delta);
        RepositionOnSpline(); // also in a pause: a hole's spring would move it off the belt
    }

    private void RepositionOnSpline()
    {
        RepositionHolesOnSpline(_activeHoleAmount);
        RepositionArrowsOnSpline();
        CurrentBelt!.RepositionSlats(_splineStartOffset);
    }

    private void RepositionHolesOnSpline(int activeAmount)
    {
        for (var i = 0; i < _holes.Length; i++)
            if (!_holes[i].IsLocked) _holes[i].RideTo(CurrentBelt!, ShareOf(i, activeAmount));
    }

    /// <summary>One arrow rides half a step ahead of each open hole, where none can cover it.</summary>
    private void RepositionArrowsOnSpline()
    {
        for (var i = 0; i < arrows.Length; i++)
        {
            arrows[i].Owner.SetActive(i < _activeHoleAmount);
            CurrentBelt!.Lay(arrows[i], ShareOf(i + .5f, _activeHoleAmount));
        }
    }

    /// <summary>How far along the belt one of so many holes is.</summary>
    private float ShareOf(float index, int count)
    {
        var step = SplineSampleRate > 0 ? SplineSampleRate : 1f / Math.Max(1, count);
        return Wrap(step * index + _splineStartOffset);
    }

    private static float Wrap(float share) => share - MathF.Floor(share);

    /// <summary>The waiting items from left to right.</summary>
    public List<GoodsItem> ItemsInCache =>
        [.. _holes.Where(static h => h.Owner.ActiveInHierarchy).Select(static h => h.LinkingItem).OfType<GoodsItem>()];

    /// <summary>Holes that hold an item or await one.</summary>
    public int OccupiedHolesCount => _holes.Count(static h => h.LinkingItem != null || h.MovingItem != null);
    public int LinkedHolesCount => _holes.Count(static h => h.IsLinked);
    /// <summary>Open holes without an item; one on its way does not count against them.</summary>
    public int FreeHolesCount => _holes.Count(static h => !h.IsLocked && !h.IsLinked);

    /// <summary>No hole is left to open.</summary>
    public bool IsFullHoleActive => Array.TrueForAll(_holes, static h => !h.IsLocked);
    /// <summary>No open hole is left, those that await an item included: taps are refused.</summary>
    public bool IsFullHoleOccupied => GetFreeHole() == null;
    public bool IsHoleAnimating => Array.Exists(_holes, static h => !h.IsLocked && h.MovingItem != null);
    public CacheHole? NextLockedHole => Array.Find(_holes, static h => h.IsLocked);

    public CacheHole? GetFreeHole() => Array.Find(_holes, static h => !h.IsLocked && h.IsFree);

    /// <summary>Where an item flies to that is tapped here: in a row the first free hole, on a belt the nearest.</summary>
    public CacheHole? GetFreeHole(Vector2 itemPosition) => CurrentLayoutMode == CacheLayoutMode.DirariDefault
        ? GetFreeHole()
        : _holes.Where(static h => !h.IsLocked && h.IsFree).MinBy(h => Vector2.Distance(h.Transform.Position.XY(), itemPosition));

    /// <summary>Whether no item waits but those of the given colours.</summary>
    public bool IsCacheEmpty(ICollection<int>? excludeColors = null) => GetMostColor(excludeColors) == -1;

    /// <summary>The colour of which most items wait, the leftmost on a tie; −1 without any.</summary>
    public int GetMostColor(ICollection<int>? excludeColors = null)
    {
        var colours = _holes.Select(static h => h.LinkingItem).OfType<GoodsItem>().Select(static i => i.ID);
        var most = colours.Where(id => excludeColors?.Contains(id) != true).GroupBy(static id => id).MaxBy(static g => g.Count());
        return most?.Key ?? -1;
    }

    // The warning that the tray is nearly full: its last free hole flashes, and a belt pulses red.

    /// <summary>The red light of the present belt; null in a plain tray.</summary>
    public SpriteRenderer? WarningLight => IsOnBelt ? redWarningConveyorBeltImages[(int)CurrentLayoutMode - 1] : null;

    /// <summary>Begins when a landing leaves one free hole, or none.</summary>
    private void WarnWhenNearlyFull()
    {
        if (_isWarningPlaying || FreeHolesCount > 1) return;
        _isWarningPlaying = true;
        FlashLastHole();
        if (WarningLight is not { } light) return;
        light.Owner.SetActive(true);
        light.Color = Color.White.WithAlpha(0);
        _warningConveyorBeltSequence = light.TweenFade(WarningAlpha, WarningPulse).SetLoops(-1, backAndForth: true);
    }

    /// <summary>
    /// The hole flashes on when it is taken. After two quick taps both holes were taken before the warning began: then the next free one
    /// flashes.
    /// </summary>
    private void FlashLastHole()
    {
        if (!_isWarningPlaying || _flashingHole != null) return;
        _flashingHole = GetFreeHole();
        _flashingHole?.FlashWarning();
    }

    private void StopWarningWhenThereIsRoom()
    {
        if (_isWarningPlaying && FreeHolesCount > 1) StopAllWarningAnimations();
    }

    private void StopAllWarningAnimations()
    {
        _isWarningPlaying = false;
        _flashingHole = null;
        foreach (var hole in _holes) hole.StopFlashWarning();
        _warningConveyorBeltSequence?.Kill();
        _warningConveyorBeltSequence = null;
        WarningLight?.Owner.SetActive(false);
    }
}
