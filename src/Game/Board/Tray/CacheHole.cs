namespace Runtime.Gameplay;

/// <summary>A hole of the tray.</summary>
public sealed partial class CacheHole : Hole
{
    private Vector3? _templateScale;
    private Vector3 _originalLocalScale = Vector3.One;

    /// <summary>Raised when an item from a shelf has landed here.</summary>
    public event Action? OnCacheReceiveItem;

    /// <summary>A locked hole is hidden and takes no item.</summary>
    public bool IsLocked { get; private set; }
    public override bool IsCacheHole => true;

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

    public override void TouchDown() => BoardEffects.Play(BoardEffects.Landing, Transform.Position);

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
