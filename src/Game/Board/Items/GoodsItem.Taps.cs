namespace Runtime.Gameplay;

public partial class GoodsItem
{
    private const int HighestFloorInReach = 4;
    private const float PressTime = .15f;
    private static readonly Vector3 s_squashed = new(1.2f, .8f, 1);

    private Tween? _pointerDownTween;

    private bool IsOutOfReach =>
        DataManager.Instance.RemoteConfig.enable_new_falling_lv_algo.value && Shelf?.CurrentFloor > HighestFloorInReach;

    /// <summary>It stands in a front row, and neither ice, a lock nor its floor forbids a tap. It may be out of sight.</summary>
    public bool IsFreeToTap =>
        State == eScrewState.InShelf && Collider.Enabled && Owner.ActiveInHierarchy && !IsIced
        && !IsOutOfReach && Shelf is { IsLocked: false };

    /// <summary>A player sees it and could take it right now, if the level allows taps at all.</summary>
    public bool CanBeTapped => IsFreeToTap && !Shelf!.IsShelfAnimating && GameDirector.Instance.LevelLoader.Fit.Shows(Position);

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (IsIced || State != eScrewState.InShelf || Shelf == null) return;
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
        if (IsOutOfReach || Shelf is not { IsLocked: false, IsShelfAnimating: false } || IsIced) return;
        if (State != eScrewState.InShelf || GameDirector.Instance.CacheHoles.IsFullHoleOccupied) return;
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
}
