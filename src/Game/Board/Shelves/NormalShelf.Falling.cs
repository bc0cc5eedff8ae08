namespace Runtime.Gameplay;

// A grill in a column: it drops by one place whenever a grill below it is cleared.
public sealed partial class NormalShelf : IAnimate
{
    private const float FallTime = .35f;

    private Tween? _fallTweener;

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
}
