using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>
/// One cell of the board: a queue of layers of items. Only the front layer can be tapped; when it is empty the next one
/// comes forward.
/// </summary>
public abstract class Shelf : DisposableEntity
{
    private bool _isCleared;

    /// <summary>Null for a grill without coals.</summary>
    public required GrillFire? Fire { get; init; }
    public required GrillMotion Motion { get; init; }

    public CellMoveType MoveType { get; set; }
    /// <summary>Floor within a falling column, 0 being the lowest.</summary>
    public int CurrentFloor { get; protected set; }
    public eShelfMechanicType ShelfMechanicType { get; set; }

    public virtual bool IsLocked => false;
    /// <summary>Picks that its chain lock still needs.</summary>
    public virtual int ChainLockTurns => 0;
    /// <summary>True while the shelf moves in a way that forbids taps.</summary>
    public virtual bool IsShelfAnimating => false;

    public abstract bool IsEmpty { get; }
    /// <summary>Layers behind the front one.</summary>
    public abstract int LayerAmount { get; }
    public abstract IReadOnlyList<GoodsItem> FrontLayerItems { get; }
    /// <summary>The items that show behind the front row.</summary>
    public virtual IReadOnlyList<GoodsItem> BackLayerItems => [];
    /// <summary>The room that it takes around its place on the board, in the units of the shelves' container.</summary>
    public abstract Area Room { get; }

    public abstract void Init();
    /// <summary>Layer 0 is the front one; a spot of −1 means any. An item that finds no room gets no shelf.</summary>
    public abstract void AddItemToLayer(GoodsItem item, int layerIndex, int itemIndex);
    public abstract void InitFrontLayer();
    public abstract void GenerateItemColorOnNextLayer();
    /// <summary>0 for the front layer, 1 for the one behind it and so on, −1 for a foreign item.</summary>
    public abstract int FindItemLayerNumber(GoodsItem item);
    /// <summary>Called when an item has left the front layer.</summary>
    public abstract void ReCheckFrontLayersData();

    /// <summary>Called before a booster pulls this item off out of turn.</summary>
    public abstract void PrepareItemForDeparture(GoodsItem item);
    /// <summary>Called after a booster has pulled items off.</summary>
    public void OnPostMagnetBoosterUse() => ReCheckItemLayersData().Forget(ToString());
    /// <summary>Drops the layers that were emptied out of turn, and moves up if the front is among them.</summary>
    protected abstract Task ReCheckItemLayersData();

    /// <summary>Puts the items that show back into their rows, at once.</summary>
    public void ResetItemVisuals()
    {
        foreach (var item in FrontLayerItems) item.SetFrontRowItem();
        foreach (var item in BackLayerItems) item.SetBackRowItem();
    }

    /// <summary>Plays the shelf's animation for a won level. It begins with the shelf at the lowest height.</summary>
    public void Celebrate(float lowest)
    {
        if (Owner.ActiveInHierarchy) Motion.Celebrate(Transform.LocalPosition - new Vector3(0, lowest, 0), Fire);
    }

    /// <summary>Called on the first chained shelf when any item on the board was picked.</summary>
    public virtual void HandleAnyItemPicked() { }

    /// <summary>The last item has left. A booster's late re-check may find so again; the shelf closes only once.</summary>
    protected void Clear()
    {
        if (_isCleared) return;
        _isCleared = true;
        InvokeOnShelfClearedEvent();
    }

    protected virtual void InvokeOnShelfClearedEvent()
    {
        GameDirector.EventDispatcher.ShelfCleared?.Invoke();
        Fire?.GoOut();
    }

    public override void Dispose()
    {
        EndLife();
        Motion.Reset();
        _isCleared = false;
        MoveType = CellMoveType.None;
        ShelfMechanicType = eShelfMechanicType.None;
        PoolManager.Instance.Return(Owner);
    }
}
