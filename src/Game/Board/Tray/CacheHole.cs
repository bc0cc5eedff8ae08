namespace Runtime.Gameplay;

/// <summary>A hole of the tray.</summary>
public sealed class CacheHole : Hole
{
    private const float FLASH_WHITE_MAX_ALPHA = .65f, WarningPulse = .8f;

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

    /// <summary>Flashes when an item lands.</summary>
    public required SpriteRenderer FlashWhiteSprite { get; init; }
    /// <summary>Blinks when the hole opens.</summary>
    public required SpriteRenderer GlowYellowSprite { get; init; }
    /// <summary>Pulses while the tray is nearly full.</summary>
    public required SpriteRenderer WarningRedSprite { get; init; }
    /// <summary>Its rim: gold, or red when it is one of the last.</summary>
    public required SpriteRenderer Ring { get; init; }

    /// <summary>Gives way under a landing item.</summary>
    public void PlaySpringAnimation() => Spring(-.7f, .34f);
    /// <summary>For an item that only moved within the tray.</summary>
    public void PlaySmallSpringAnimation() => Spring(-.2f, .14f);

    private void Spring(float depth, float back)
    {
        const float down = .06f;
        Sequence.Create()
            .Append(Transform.TweenLocalMoveY(depth, down).SetEase(Ease.InSine))
            .Append(Transform.TweenLocalMoveY(0, back).SetEase(Ease.OutBack))
            .SetTarget(Owner);
        Blink(FlashWhiteSprite, FLASH_WHITE_MAX_ALPHA, down, back, times: 1);
    }

    public Sequence PlayPopOutAnimation()
    {
        Blink(GlowYellowSprite, 1, .3f, .3f, times: 4);
        return Sequence.Create().Append(Transform.TweenScale(_originalLocalScale, .25f));
    }

    /// <summary>Warns twice, and no more.</summary>
    public void PlayWarningAnimation() => Blink(WarningRedSprite, FLASH_WHITE_MAX_ALPHA, .4f, .4f, times: 2);

    public void FlashWarning()
    {
        StopFlashWarning();
        WarningRedSprite.TweenFade(FLASH_WHITE_MAX_ALPHA, WarningPulse).SetLoops(-1, backAndForth: true);
        WarningRedSprite.Transform.TweenScale(1.12f, WarningPulse).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true)
            .SetTarget(WarningRedSprite);
    }

    public void StopFlashWarning()
    {
        PutOut(WarningRedSprite);
        WarningRedSprite.Transform.LocalScale = Vector3.One;
    }

    /// <summary>The last two holes of a row show how close its end is. On a belt there is no last one.</summary>
    /// <param name="after">Open holes to the right of it; null on a belt.</param>
    public void ShowPlace(int? after) =>
        Ring.Sprite = Art.Get(after switch { null => "hole-free", 0 => "board-hole-last", 1 => "board-hole-late", _ => "board-hole" });

    /// <summary>Lights have tweens of their own: the row kills those of the hole when it moves it.</summary>
    private static void Blink(SpriteRenderer light, float alpha, float up, float down, int times)
    {
        PutOut(light);
        Sequence.Create().Append(light.TweenFade(alpha, up)).Append(light.TweenFade(0, down)).SetLoops(times).SetTarget(light);
    }

    private static void PutOut(SpriteRenderer light)
    {
        Tween.KillAll(light);
        light.Color = light.Color.WithAlpha(0);
    }
}
