namespace Runtime.Gameplay;

/// <summary>A dish in a box. It shows faintly which item it waits for, and plainly when one lies there.</summary>
public sealed class BoxHole : Hole
{
    private const float WaitingAlpha = .4f;
    private Vector3 _originalScale;

    /// <summary>Raised when an item touches down, so that the box can squash.</summary>
    public event Action? TouchedDown;

    /// <summary>The ghost of the expected item.</summary>
    public required SpriteRenderer ItemFadeSprite { get; init; }

    public required Transform Dish { get; init; }

    public int SpriteSortingOrder { get => ItemFadeSprite.SortingOrder; set => ItemFadeSprite.SortingOrder = value; }
    public float SpriteAlpha { get => ItemFadeSprite.Color.A; private set => ItemFadeSprite.Color = ItemFadeSprite.Color.WithAlpha(value); }

    protected override void OnCreated()
    {
        _originalScale = ItemFadeSprite.Transform.LocalScale;
        SpriteAlpha = WaitingAlpha;
    }

    public void SetSprite(Sprite? sprite)
    {
        ItemFadeSprite.Owner.SetActive(true);
        ItemFadeSprite.Sprite = sprite;
    }

    public void HideSprite() => ItemFadeSprite.Owner.SetActive(false);

    public override void TouchDown()
    {
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
        BoardEffects.Play(BoardEffects.Landing, Transform.Position);
        BoardEffects.Play(BoardEffects.Ring, Transform.Position);
        SpriteAlpha = 1;
        Dish.TweenPunchScale(new(.25f), .3f, vibrations: 1);
        TouchedDown?.Invoke();
    }

    public override void ResetHole()
    {
        base.ResetHole();
        ItemFadeSprite.Transform.LocalScale = _originalScale;
        SpriteAlpha = WaitingAlpha;
    }
}
