using LiveOps.UI;

namespace Runtime.Gameplay;

/// <summary>
/// The common grill: three items in front, the next three dimmed behind them, and plates that tell of the rest. It may be
/// locked, or be one floor of a falling column.
/// </summary>
public sealed partial class NormalShelf : RowShelf<NormalShelfLayer>, IAnimate, IPointerClick
{
    private const float FallTime = .35f;
    public const int CHAIN_LOCK_TURNS = 4;

    private Tween? _fallTweener;
    private int _chainLockRemainingTurns;

    /// <summary>Holds the grill of each theme.</summary>
    public required ABTestComponent koreanBodyCheck { get; init; }
    public required GrillRows StandingRows { get; init; }
    public required FallingDrawer Drawer { get; init; }
    /// <summary>The light on the wall; drawers throw none.</summary>
    public required SceneObject Glow { get; init; }

    /// <summary>The items that come forward next.</summary>
    public IReadOnlyList<GoodsItem> Top3ItemsInQueue => BackLayerItems;

    private bool Falls => MoveType == CellMoveType.Falling;

    protected override bool HoldsBackFirstLayer => IsLocked && !Falls;

    public override void Init()
    {
        base.Init();
        WatchAdCol.Enabled = IsChainLockedMarked;
    }

    public override void InitFrontLayer()
    {
        if (_itemLayers.Count == 0) return;
        Drawer.Owner.SetActive(Falls);
        Glow.SetActive(!Falls);
        if (Falls) koreanBodyCheck.HideVariants();
        else koreanBodyCheck.TriggerCheck();
        Drawer.Rows.Owner.SetActive(Falls);
        StandingRows.Owner.SetActive(!Falls);
        Rows = Falls ? Drawer.Rows : StandingRows;
        base.InitFrontLayer();
    }

    protected override async Task ReCheckItemLayersData()
    {
        await base.ReCheckItemLayersData();
        if (IsEmpty) Open(); // a booster took everything from behind the lock
    }

    protected override void InvokeOnShelfClearedEvent()
    {
        base.InvokeOnShelfClearedEvent();
        if (Falls) LeaveColumn();
        else Motion.Close();
    }

    public override void Dispose()
    {
        EndLife(); // or a lock that is just opening would go on with the food of the next level
        ResetFall();
        DisableMechanics();
        base.Dispose();
    }

    // A grill in a column: it drops by one place whenever a grill below it is cleared.

    /// <summary>This falling shelf has been cleared, and is about to go back to its pool.</summary>
    public event Action<NormalShelf>? OnShelfClearInFallingLevel;

    /// <summary>The local position at which it rests, or will when it has fallen.</summary>
    public Vector3 OriginalStationaryPos { get; private set; }
    /// <summary>It falls.</summary>
    public bool IsAnimating { get; private set; }
    public override bool IsShelfAnimating => IsAnimating;

    public void RegisterFallingShelf(int currentFloor, Action<NormalShelf> shelfClearCallback)
    {
        MoveType = CellMoveType.Falling;
        OnShelfClearInFallingLevel = shelfClearCallback;
        CurrentFloor = currentFloor;
        Drawer.SortByFloor(currentFloor);
        OriginalStationaryPos = Transform.LocalPosition;
    }

    /// <summary>Takes the resting place of another shelf. Call it before that one is moved itself.</summary>
    public void FallDown(NormalShelf shelfBelow)
    {
        _fallTweener?.Kill();
        OriginalStationaryPos = shelfBelow.OriginalStationaryPos;
        CurrentFloor--;
        Drawer.SortByFloor(CurrentFloor);
        IsAnimating = true;
        _fallTweener = Transform.TweenLocalMove(OriginalStationaryPos, FallTime).SetEase(Ease.InQuart).OnComplete(Land);
    }

    private void Land()
    {
        IsAnimating = false;
        Motion.Land();
        foreach (var item in FrontLayerItems) item.Hop();
    }

    private void LeaveColumn()
    {
        BoardEffects.Play(BoardEffects.Vanish, Transform.Position);
        OnShelfClearInFallingLevel?.Invoke(this);
        Dispose();
        CallBoxes();
    }

    private void ResetFall()
    {
        _fallTweener?.Kill();
        _fallTweener = null;
        IsAnimating = false;
        OriginalStationaryPos = Vector3.Zero;
        CurrentFloor = 0;
        Drawer.Depth.Enabled = false;
        OnShelfClearInFallingLevel = null;
    }

    // What keeps a grill closed: a chain lock that opens after some picks or for a video, or a cloth that waits for one order.

    public required ChainLockOnShelf ChainLock { get; init; }
    public required OrderedDirariOnShelf orderedDirariOnShelf { get; init; }
    /// <summary>Takes the tap that opens the chain lock for a video.</summary>
    public required BoxCollider WatchAdCol { get; init; }

    public override bool IsLocked => ShelfMechanicType != eShelfMechanicType.None;
    public bool IsChainLockedMarked => ShelfMechanicType.HasFlag(eShelfMechanicType.ChainLock);
    public bool IsRequiredDirariMarked => ShelfMechanicType.HasFlag(eShelfMechanicType.RequiredDirari);
    /// <summary>Its lock or cloth is coming off; it stays locked until that has been played.</summary>
    public bool IsOpening { get; private set; }
    public override int ChainLockTurns => _chainLockRemainingTurns;
    /// <summary>The colour whose box lifts its cloth; −1 without a cloth, and from the moment that it lifts.</summary>
    public int OrderedDirariID => IsRequiredDirariMarked ? orderedDirariOnShelf.OrderedDirariID : -1;

    /// <summary>Arms the lock. The caller sets the mechanic flag.</summary>
    public void SetupChainLock() => SetChainLockState(true, CHAIN_LOCK_TURNS);

    public void SetChainLockState(bool isLocked, int forAmountOfTurns)
    {
        WatchAdCol.Enabled = isLocked;
        if (!isLocked)
        {
            ChainLock.Hide();
            return;
        }
        _chainLockRemainingTurns = forAmountOfTurns;
        ChainLock.Show(forAmountOfTurns);
        if (forAmountOfTurns == 0) Open();
    }

    /// <summary>Hangs the cloth over the grill. The caller sets the mechanic flag.</summary>
    public void SetupOrderedDirari(int orderedDirariId, Sprite? orderedDirariSprite)
    {
        orderedDirariOnShelf.Setup(orderedDirariId, orderedDirariSprite);
        GameDirector.EventDispatcher.BoxCompleted += OnOrderedDirariCollected;
    }

    /// <summary>Hides lock and cloth at once, and leaves the mechanic flags as they are.</summary>
    public void DisableMechanics()
    {
        SetChainLockState(false, 0);
        _chainLockRemainingTurns = 0;
        IsOpening = false;
        orderedDirariOnShelf.Hide();
        GameDirector.EventDispatcher.BoxCompleted -= OnOrderedDirariCollected;
    }

    public override void HandleAnyItemPicked()
    {
        if (ShelfMechanicType != eShelfMechanicType.ChainLock || IsOpening || _chainLockRemainingTurns < 1) return;
        _chainLockRemainingTurns--;
        if (_chainLockRemainingTurns == 0) Open();
        else ChainLock.SwitchLockAnimation(_chainLockRemainingTurns);
    }

    /// <summary>The video sign offers to open the chain lock; anywhere else the chains rattle. Without a reward the offer stays.</summary>
    public void OnPointerClick(PointerEvent e)
    {
        var director = GameDirector.Instance;
        if (!IsChainLockedMarked || IsOpening || !director.MayPlayerAct) return;
        if (!ChainLock.IsVideoSignAt(e.PressWorldPosition))
        {
            ChainLock.Rattle();
            return;
        }
        if (director.CacheHoles.IsFullHoleOccupied)
        {
            MessagesManager.Instance.ShowToast(LocalizationCommon.No_Ads_Available);
            return;
        }
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_button);
        var life = Life;
        AdsManager.ShowRewardVideo(OnVideoWatched, Constant.RW_PLACEMENT_UNLOCK_SHELF);

        void OnVideoWatched()
        {
            if (life.IsCancellationRequested || !this.IsAlive()) return;
            director.Reports.AdRewarded(Constant.RW_PLACEMENT_UNLOCK_SHELF);
            Open();
        }
    }

    private void OnOrderedDirariCollected(int dirariId)
    {
        if (IsRequiredDirariMarked && dirariId == OrderedDirariID) Open();
    }

    /// <summary>Plays the opening of whatever locks the shelf, then brings its first layer forward. A second call does nothing.</summary>
    public void Open()
    {
        if (!IsLocked || IsOpening) return;
        IsOpening = true;
        RunShelfUnlockAnimationAsync().Forget(ToString());
    }

    private async Task RunShelfUnlockAnimationAsync()
    {
        var life = Life;
        if (IsChainLockedMarked)
        {
            await ChainLock.Break(life);
            await OnFinalLockBreakAnimationFinish(life);
        }
        if (IsRequiredDirariMarked) await orderedDirariOnShelf.Deactivate(withAnim: true, life);

        var unknown = ShelfMechanicType.RemoveMechanic(eShelfMechanicType.RequiredDirari);
        if (unknown != eShelfMechanicType.None) Log.Error($"No shelf knows how the lock {unknown} opens");
        ShelfMechanicType = eShelfMechanicType.None;
        DisableMechanics();
        if (_frontLayer == null) LoadNextLayer();
        CallBoxes();
    }

    /// <summary>More food counts from now on, and a slot that found none for a box stays empty until it is asked again.</summary>
    private void CallBoxes() => GameDirector.Instance.BoxesContainer.CheckCreateBox().Forget(ToString());

    private async Task OnFinalLockBreakAnimationFinish(CancellationToken life)
    {
        await Frames.Milliseconds(100, life);
        ShelfMechanicType = ShelfMechanicType.RemoveMechanic(eShelfMechanicType.ChainLock);
    }
}
