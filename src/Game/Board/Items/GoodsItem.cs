using Runtime.Manager.Pool;

namespace Runtime.Gameplay;

/// <summary>
/// One item on the board. It stands in a layer of a shelf, flies to a box of its colour or into the tray when it is
/// tapped, goes on from the tray when a box has room, and leaves the board with its box.
/// </summary>
public partial class GoodsItem : DisposableEntity, IAnimate, IPointerDown, IPointerUp, IPointerClick
{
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
}
