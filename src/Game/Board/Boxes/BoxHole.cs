namespace Runtime.Gameplay;

/// <summary>A dish in a box. It shows faintly which item it waits for, and plainly when one lies there.</summary>
public sealed class BoxHole : Hole
{
    private const float WaitingAlpha = .4f;
    private Vector3 _originalScale;

    /// <summary>The ghost of the expected item.</summary>
    public required SpriteRenderer ItemFadeSprite { get; init; }

    public int SpriteSortingOrder { get => ItemFadeSprite.SortingOrder; set => ItemFadeSprite.SortingOrder = value; }

    protected override void OnCreated()
    {
        _originalScale = ItemFadeSprite.Transform.LocalScale;
        Fade(WaitingAlpha);
    }

    public void SetSprite(Sprite? sprite)
    {
        ItemFadeSprite.Owner.SetActive(true);
        ItemFadeSprite.Sprite = sprite;
    }

    public override void LinkItem(GoodsItem item)
    {
        base.LinkItem(item);
        Fade(1);
    }

    public override void ResetHole()
    {
        base.ResetHole();
        ItemFadeSprite.Transform.LocalScale = _originalScale;
        Fade(WaitingAlpha);
    }

    private void Fade(float alpha) => ItemFadeSprite.Color = ItemFadeSprite.Color.WithAlpha(alpha);
}
