namespace Runtime.Gameplay;

/// <summary>
/// A place for exactly one item. An item on its way claims the hole in the frame in which it chooses it, so that two
/// never fly to the same one.
/// </summary>
public class Hole : Component
{
    private Action<bool>? _onChange;
    private GoodsItem? _moving, _linking;

    /// <summary>The item that is flying here.</summary>
    public GoodsItem? MovingItem { get => _moving.IsAlive() ? _moving : null; private set => _moving = value; }
    /// <summary>The item that rests here.</summary>
    public GoodsItem? LinkingItem { get => _linking.IsAlive() ? _linking : null; private set => _linking = value; }
    /// <summary>The scale of an item's picture while it rests here.</summary>
    public Vector3 TargetItemLocalScale { get; private set; } = Vector3.One;

    public bool IsFree => IsActiveAndEnabled && MovingItem == null && LinkingItem == null;
    public bool IsLinked => LinkingItem != null;
    public virtual bool IsCacheHole => false;
    /// <summary>Where an item on its way drops in.</summary>
    public virtual Vector3 DropPlace => Transform.Position;

    public void SetTargetItemLocalScale(Vector3 scale) => TargetItemLocalScale = scale;

    /// <summary>Adds a callback for when an item comes to rest here (true) or leaves (false).</summary>
    public void RegisterOnChange(Action<bool> callback) => _onChange += callback;

    /// <summary>Reserves the hole for an item that is on its way.</summary>
    public void MoveItem(GoodsItem item) => MovingItem = item;

    public virtual void LinkItem(GoodsItem item)
    {
        LinkingItem = item;
        _onChange?.Invoke(true);
    }

    public void UnlinkItem()
    {
        LinkingItem = null;
        _onChange?.Invoke(false);
    }

    /// <summary>An item touches down; it may still bounce before it rests.</summary>
    public virtual void TouchDown() { }

    public virtual void EndMoveItem(GoodsItem item) => MovingItem = null;

    /// <summary>Forgets its items without calling the callback.</summary>
    public virtual void ResetHole() => LinkingItem = MovingItem = null;

    /// <summary>Sends its item on when a box has room for it; the next hole's turn comes a moment later.</summary>
    public async Task CheckMove(CancellationToken token)
    {
        if (LinkingItem is not { IsMoveableToBox: true } item) return;
        item.CheckMove();
        await Frames.Milliseconds(100, token);
    }
}
