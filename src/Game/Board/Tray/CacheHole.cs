namespace Runtime.Gameplay;

/// <summary>A hole of the tray.</summary>
public sealed partial class CacheHole : Hole
{
    private Vector3? _templateScale;
    private Vector3 _originalLocalScale = Vector3.One;
    private float _share;
    private Vector3? _wayOut;

    /// <summary>Raised when an item from a shelf has landed here.</summary>
    public event Action? OnCacheReceiveItem;

    /// <summary>A locked hole is hidden and takes no item.</summary>
    public bool IsLocked { get; private set; }
    public override bool IsCacheHole => true;
    public override Vector3 DropPlace => _wayOut ?? base.DropPlace;

    /// <summary>Holes on belts are a little smaller.</summary>
    public void InitCacheHole(CacheLayoutMode mode)
    {
        _templateScale ??= Transform.LocalScale;
        Transform.LocalScale = _originalLocalScale = mode == CacheLayoutMode.DirariDefault ? _templateScale.Value : new(.9f);
    }

    /// <summary>A hole that opens starts at size zero: <see cref="PlayPopOutAnimation"/> lets it grow.</summary>
    public void SetLockedStatus(bool isLocked)
    {
        if (IsLocked && !isLocked) Transform.LocalScale = Vector3.Zero;
        IsLocked = isLocked;
        Owner.SetActive(!isLocked);
    }

    /// <summary>
    /// Travels to a place on a belt. Past the end of an open one it begins again at the start. An item that flies to it drops in at the
    /// end, instead of turning round in the air.
    /// </summary>
    public void RideTo(Belt belt, float share)
    {
        if (MovingItem == null) _wayOut = null;
        else if (belt.IsOpen && share < _share - .5f) _wayOut = Transform.Position;
        _share = share;
        Transform.Position = belt.PointAt(share);
    }

    public override void TouchDown() => BoardEffects.Play(BoardEffects.Landing, DropPlace);

    public override void EndMoveItem(GoodsItem item)
    {
        if (item.State != eScrewState.InCache)
        {
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_cache_receive);
            PlaySpringAnimation();
            OnCacheReceiveItem?.Invoke();
        }
        base.EndMoveItem(item);
    }

    public override void ResetHole()
    {
        base.ResetHole();
        StopFlashWarning();
        Transform.LocalScale = _originalLocalScale;
        PutOut(FlashWhiteSprite);
        PutOut(GlowYellowSprite);
    }
}
