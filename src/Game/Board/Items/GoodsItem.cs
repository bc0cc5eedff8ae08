using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>
/// One item on the board. It stands in a layer of a shelf, flies to a box of its colour or into the tray when it is
/// tapped, goes on from the tray when a box has room, and leaves the board with its box.
/// </summary>
public partial class GoodsItem : DisposableEntity, IAnimate, IPointerDown, IPointerUp, IPointerClick
{
    private const int HighestFloorInReach = 4;
    private const float PressTime = .15f;
    private static readonly Vector3 s_squashed = new(1.2f, .8f, 1);

    private Tween? _pointerDownTween;

    /// <summary>The picture. Press, squash and landing move it; the item's own object moves through the board.</summary>
    public required SpriteRenderer Renderer { get; init; }

    /// <summary>The item leaves its shelf.</summary>
    public event Action<GoodsItem>? OnItemLeaveShelf;

    /// <summary>The item's colour id; −1 for golden items and for those in the pool.</summary>
    public int ID { get; protected set; } = -1;
    public eScrewState State { get; protected set; }
    /// <summary>True while the item flies.</summary>
    public bool IsAnimating { get; private set; }
    /// <summary>The shelf it stands on, or stood on last.</summary>
    public Shelf? Shelf { get; set; }
    public bool HasGeneratedColor { get; private set; }

    /// <summary>0 for the tappable front layer of its shelf; −1 when it stands in none.</summary>
    public int LayerNumber => Shelf?.FindItemLayerNumber(this) ?? -1;
    public Vector2 Position => Transform.Position.XY();
    public bool IsMoveableToBox => GameDirector.Instance.BoxesContainer.GetFreeHole(ID) != null;

    /// <summary>Brings the item into play: from now on the difficulty system counts it.</summary>
    public virtual void InitItem()
    {
        GameDirector.Instance.GameDifficultyManager.GetAndSetItemColor(this);
        GameDirector.Instance.AnimatingSystem.Register(this);
        GameDirector.EventDispatcher.BoxCompleted += OnAnyBoxCompleted;
        GenerateSprite();
    }

    public virtual void SetID(int id, bool generateSpriteImmediately)
    {
        ID = id;
        if (generateSpriteImmediately) GenerateSprite();
    }

    protected virtual void GenerateSprite()
    {
        ResetSprite();
        HasGeneratedColor = true;
    }

    /// <summary>The picture that this level gives its colour.</summary>
    public virtual void ResetSprite() =>
        Renderer.Sprite = GameDirector.Instance.EntitiesManager.CurrentSpriteConfigDictionary.GetValueOrDefault(ID);

    public void SwapColorsWith(GoodsItem other)
    {
        if (!other.IsAlive() || !other.HasGeneratedColor) return;
        var mine = ID;
        SetID(other.ID, true);
        other.SetID(mine, true);
    }

    /// <summary>Removes the item from play, when its box has closed or a hammer has struck it.</summary>
    public void CompleteItem()
    {
        CheckUnlinkHole();
        GameDirector.EventDispatcher.ItemCompleted?.Invoke(this);
        Dispose();
    }

    public override void Dispose()
    {
        EndLife();
        Tween.KillAll(Owner);
        Tween.KillAll(Renderer.Owner);
        Tween.KillAll(Renderer);
        Tween.KillAll(Collider);
        _pointerDownTween = null;
        Shelf = null;
        ID = -1;
        HasGeneratedColor = false;
        Collider.Enabled = false;
        Renderer.Color = Color.White;
        Renderer.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        SetBlockingItems([]);
        State = eScrewState.InShelf;
        IsAnimating = false;
        if (_linkingHole?.LinkingItem == this || _linkingHole?.MovingItem == this) _linkingHole.ResetHole();
        _linkingHole = null;
        DisableMechanics();
        Transform.LocalRotation = Quaternion.Identity;
        GameDirector.Instance.AnimatingSystem.UnRegister(this);
        GameDirector.EventDispatcher.BoxCompleted -= OnAnyBoxCompleted;
        ClearSelfEvents();
        PoolManager.Instance.Return(Owner);
    }

    /// <summary>Drops every subscriber of <see cref="OnItemLeaveShelf"/>.</summary>
    public void ClearSelfEvents() => OnItemLeaveShelf = null;

    protected void LeaveShelf()
    {
        Collider.Enabled = false; // or it would catch taps that are meant for what it flies over
        OnItemLeaveShelf?.Invoke(this);
    }

    private bool IsOutOfReach =>
        DataManager.Instance.RemoteConfig.enable_new_falling_lv_algo.value && Shelf?.CurrentFloor > HighestFloorInReach;

    /// <summary>It stands in a front row, and neither a cover, a lock nor its floor forbids a tap. It may be out of sight.</summary>
    public bool IsFreeToTap =>
        State == eScrewState.InShelf && Collider.Enabled && Owner.ActiveInHierarchy && !IsLocked
        && !IsOutOfReach && Shelf is { IsLocked: false };

    /// <summary>A player sees it and could take it right now, if the level allows taps at all.</summary>
    public bool CanBeTapped => IsFreeToTap && !Shelf!.IsShelfAnimating && GameDirector.Instance.LevelLoader.Fit.Shows(Position);

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (IsLocked || State != eScrewState.InShelf || Shelf == null) return;
        if (IsOutOfReach || Shelf.IsShelfAnimating || !GameDirector.Instance.MayPlayerAct) return;
        _pointerDownTween = Renderer.Transform.TweenScale(s_squashed, PressTime);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (_pointerDownTween == null) return;
        _pointerDownTween.Complete();
        _pointerDownTween = null;
        Renderer.Transform.TweenScale(Vector3.One, PressTime).SetEase(Ease.OutBack);
    }

    /// <summary>A full tray refuses every tap, also one that a box could take: that is the moment to use a booster.</summary>
    public virtual void OnPointerClick(PointerEvent e)
    {
        if (!IsFreeToTap || Shelf!.IsShelfAnimating || GameDirector.Instance.CacheHoles.IsFullHoleOccupied) return;
        if (!GameDirector.Instance.MayPlayerAct) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
        CheckMove();
    }

    /// <summary>Sends the item to a box of its colour, or from a shelf into the tray. Without room it stays.</summary>
    public virtual void CheckMove()
    {
        if (IsAnimating) return;
        switch (State)
        {
            case eScrewState.InCache:
                CheckMoveBox();
                break;
            case eScrewState.InShelf when !CheckMoveBox():
                CheckMoveCache();
                break;
        }
    }

    private bool CheckMoveBox()
    {
        if (GameDirector.Instance.BoxesContainer.GetFreeHole(ID) is not { } hole) return false;
        MoveToBoxAsync(hole, refillShelfImmediate: true).Forget(ToString());
        return true;
    }

    private void CheckMoveCache()
    {
        if (GameDirector.Instance.CacheHoles.GetFreeHole(Position) is { } hole) MoveToCache(hole).Forget(ToString());
    }

    public required IceOnDirari iceOnDirari { get; init; }
    public required FoilOnDirari foilOnDirari { get; init; }

    public eGoodMechanicType GoodMechanicType { get; private set; }
    public bool HasMechanic => GoodMechanicType != eGoodMechanicType.None;
    public bool IsIced => (GoodMechanicType & eGoodMechanicType.Ice) != 0;
    /// <summary>True while a cover keeps the item from being tapped.</summary>
    public bool IsLocked => IsIced;
    /// <summary>Foil hides which food it is.</summary>
    public bool IsFoiled => (GoodMechanicType & eGoodMechanicType.Foil) != 0;

    public int IcePoint => IsIced ? 3 * iceOnDirari.IceHitRemaining : 0;

    /// <summary>How far it is from being tapped: its ice, and what stands before it in other colours or under ice.</summary>
    public int DirariPoint
    {
        get
        {
            var points = IcePoint;
            foreach (var item in _blockingItems)
                if (item.ID != -1) points += (item.ID != ID ? 1 : 0) + item.IcePoint;
            return points;
        }
    }

    public void SetupIceMechanic()
    {
        GameDirector.Instance.GameDifficultyManager.IcedItems.Add(this);
        GoodMechanicType = GoodMechanicType.AddMechanic(eGoodMechanicType.Ice);
        iceOnDirari.Setup();
    }

    public void SetupFoilMechanic()
    {
        GameDirector.Instance.GameDifficultyManager.FoilItems.Add(this);
        GoodMechanicType = GoodMechanicType.AddMechanic(eGoodMechanicType.Foil);
        foilOnDirari.Setup();
    }

    /// <summary>Each closing box cracks the ice of front items.</summary>
    private void OnAnyBoxCompleted(int idx)
    {
        if (IsIced && LayerNumber == 0 && iceOnDirari.OnHit()) LoseIce();
    }

    public void BreakIceImmediately()
    {
        if (!IsIced) return;
        iceOnDirari.BreakIceImmediately();
        LoseIce();
    }

    private void LoseIce()
    {
        GoodMechanicType = GoodMechanicType.RemoveMechanic(eGoodMechanicType.Ice);
        GameDirector.Instance.GameDifficultyManager.IcedItems.Remove(this);
    }

    public void CheckToTearFoil()
    {
        if (!IsFoiled) return;
        GameDirector.Instance.GameDifficultyManager.FoilItems.Remove(this);
        foilOnDirari.Deactivate(withAnim: true);
        GoodMechanicType = GoodMechanicType.RemoveMechanic(eGoodMechanicType.Foil);
    }

    public void DisableMechanics()
    {
        GoodMechanicType = eGoodMechanicType.None;
        iceOnDirari.Dispose();
        foilOnDirari.Dispose();
    }
}
