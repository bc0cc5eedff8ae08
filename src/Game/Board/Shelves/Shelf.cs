using Runtime.Gameplay.Manager;
using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>
/// One cell of the board: a queue of layers of items. Only the front layer can be tapped; when it is empty the next one
/// comes forward.
/// </summary>
public abstract class Shelf : DisposableEntity
{
    public CellMoveType MoveType { get; set; }
    /// <summary>Floor within a falling column, 0 being the lowest.</summary>
    public int CurrentFloor { get; protected set; }
    public eShelfMechanicType ShelfMechanicType { get; set; }

    public virtual bool IsLocked => false;
    /// <summary>It moves in a way that forbids taps.</summary>
    public virtual bool IsShelfAnimating => false;

    public abstract bool IsEmpty { get; }
    /// <summary>Layers behind the front one.</summary>
    public abstract int LayerAmount { get; }
    public abstract IReadOnlyList<GoodsItem> FrontLayerItems { get; }
    /// <summary>The items that show behind the front row.</summary>
    public abstract IReadOnlyList<GoodsItem> BackLayerItems { get; }

    public abstract void Init();
    /// <summary>Layer 0 is the front one; a spot of −1 means any.</summary>
    public abstract void AddItemToLayer(GoodsItem item, int layerIndex, int itemIndex);
    public abstract void InitFrontLayer();
    public abstract void GenerateItemColorOnNextLayer();
    /// <summary>0 for the front layer, 1 for the one behind it and so on, −1 for a foreign item.</summary>
    public abstract int FindItemLayerNumber(GoodsItem item);
    /// <summary>An item has left the front layer.</summary>
    public abstract void ReCheckFrontLayersData();

    /// <summary>A booster is about to pull this item off out of turn.</summary>
    public abstract void PrepareItemForDeparture(GoodsItem item);
    /// <summary>A booster has pulled items off.</summary>
    public abstract void OnPostMagnetBoosterUse();
    /// <summary>Puts the items that show back into their rows, at once.</summary>
    public void ResetItemVisuals()
    {
        foreach (var item in FrontLayerItems) item.SetFrontRowItem();
        foreach (var item in BackLayerItems) item.SetBackRowItem();
    }

    /// <summary>The level is won.</summary>
    public virtual void Celebrate() { }
    /// <summary>Some item on the board was picked while this shelf was locked.</summary>
    public virtual void HandleAnyItemPicked() { }

    protected virtual void InvokeOnShelfClearedEvent() => GameDirector.EventDispatcher.ShelfCleared?.Invoke();

    public override void Dispose()
    {
        EndLife();
        MoveType = CellMoveType.None;
        ShelfMechanicType = eShelfMechanicType.None;
        PoolManager.Instance.Return(Owner);
    }
}
