using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>How an item looks on its shelf, and which items stand before it.</summary>
public partial class GoodsItem
{
    /// <summary>Items hop from row to row.</summary>
    private const float StepHeight = .25f;
    // Within a shelf the front row lies above the row behind it.
    internal const int BackRowOrder = 20, FrontRowOrder = 30;
    private static readonly Vector3 s_head = new(0, .7f, 0), s_foot = new(0, -.6f, 0);

    private Sequence? _moveToFrontTweener;
    private readonly List<GoodsItem> _blockingItems = [];

    /// <summary>Takes taps; on in the front row only.</summary>
    public required BoxCollider Collider { get; init; }

    /// <summary>Items in front of this one that must leave first.</summary>
    public IReadOnlyList<GoodsItem> BlockingItems => _blockingItems;

    /// <summary>True while the item stands still in the front row.</summary>
    public bool Rests => State == eScrewState.InShelf && Collider.Enabled && Owner.ActiveInHierarchy && !IsLocked
        && !Tween.IsTweening(Owner) && !Tween.IsTweening(Renderer.Owner);

    /// <summary>The tint of items behind the front row.</summary>
    public static Color BackRowColor =>
        !DataManager.Instance.RemoteConfig.enable_darker_preview_item.value ? Color.White
        : DataManager.Instance.RemoteConfig.IsSpecialLevel ? AssetsCollection.Instance.previewDarkOneColor
        : AssetsCollection.Instance.previewDarkColorConfig;

    /// <summary>Setting it draws the item above the board, with all that flies or has landed. Only the layer changes.</summary>
    public int SortingOrderItemFlying { set => Renderer.SortingLayer = Constant.SORTING_LAYER_UI; }
    /// <summary>Setting it draws the item among the shelves again. Only the layer changes.</summary>
    public int SortingOrderBox { set => Renderer.SortingLayer = Constant.SORTING_LAYER_SHELVES; }

    public void SetFrontRowItem()
    {
        StandInRow(FrontRowOrder, tappable: true);
        Renderer.Color = Color.White;
    }

    public void SetBackRowItem()
    {
        StandInRow(BackRowOrder, tappable: false);
        Renderer.Color = BackRowColor;
    }

    private void StandInRow(int order, bool tappable)
    {
        Owner.SetActive(true);
        Collider.Enabled = tappable;
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        SortIntoRow(order);
    }

    private void SortIntoRow(int order)
    {
        SortingOrderBox = order;
        Renderer.SortingOrder = order;
    }

    /// <summary>Its layer is next: it steps forward and lights up.</summary>
    public void MoveToFrontAndLightUp(float duration, float delay)
    {
        // It grows into its new place.
        Renderer.Transform.LocalScale = Transform.LocalScale;
        Renderer.Transform.TweenScale(1, duration * .6f).SetEase(Ease.OutBack).SetDelay(delay);
        SortIntoRow(FrontRowOrder);
        Collider.Enabled = true;
        LightUp(); // what can be tapped must look so
        Transform.LocalScale = Vector3.One;
        _moveToFrontTweener = Sequence.Create()
            .Append(Transform.TweenLocalJump(Vector3.Zero, StepHeight, 1, duration).OnComplete(OnItemMovedToFrontLayer))
            .Join(Transform.TweenLocalRotate(Vector3.Zero, duration))
            .Insert(duration / 5, Transform.DOBouncyScale(duration, .15f));
        _moveToFrontTweener.SetDelay(delay).SetTarget(Owner);
    }

    /// <summary>Ends a running step forward at its goal.</summary>
    protected void FinishMoveToFront() => _moveToFrontTweener?.Complete();

    /// <summary>Its shelf has landed.</summary>
    public void Hop()
    {
        if (Rests) Transform.TweenLocalJump(Vector3.Zero, StepHeight / 2, 1, .2f);
    }

    private void OnItemMovedToFrontLayer()
    {
        Steam();
        BoardEffects.Play(BoardEffects.Embers, Transform.ToWorld(s_foot));
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle, limitNumber: 1);
        CheckToTearFoil();
    }

    public void Steam() => BoardEffects.Play(BoardEffects.Steam, Transform.ToWorld(s_head));

    private void LightUp()
    {
        Tween.KillAll(Renderer); // it may still be fading in
        if (Renderer.Color != Color.White) Renderer.TweenColor(Color.White, .2f);
    }

    public Tween AppearInBackRow(float duration)
    {
        SetBackRowItem();
        Renderer.Color = Renderer.Color.WithAlpha(0);
        return TweenAlpha(1, duration);
    }

    /// <summary>Pops up out of nothing; tappable when it stands.</summary>
    public void AppearFromNowhere(float totalDuration)
    {
        StandInRow(FrontRowOrder, tappable: false);
        var picture = Renderer.Transform;
        picture.LocalScale = Vector3.Zero;
        // A timer of its own, because presses and boosters kill the tweens of the picture.
        Sequence.Create().AppendInterval(totalDuration).OnComplete(() => Collider.Enabled = State == eScrewState.InShelf)
            .SetTarget(Collider);
        Sequence.Create()
            .Append(picture.TweenScale(new Vector3(.8f, 1.2f, 1), totalDuration / 2))
            .Append(picture.TweenScale(new Vector3(1.2f, .8f, 1), totalDuration / 4))
            .Append(picture.TweenScale(Vector3.One, totalDuration / 4))
            .SetTarget(Renderer.Owner);
        Renderer.TweenColor(Color.White, totalDuration);
    }

    public Tween TweenAlpha(float targetAlpha, float duration) => Renderer.TweenFade(targetAlpha, duration);

    public void SetBlockingItems(IEnumerable<GoodsItem> items)
    {
        foreach (var item in _blockingItems) item.OnItemLeaveShelf -= OnBlockingItemPicked;
        _blockingItems.Clear();
        _blockingItems.AddRange(items);
        foreach (var item in _blockingItems) item.OnItemLeaveShelf += OnBlockingItemPicked;
    }

    private void OnBlockingItemPicked(GoodsItem item)
    {
        if (_blockingItems.Remove(item)) item.OnItemLeaveShelf -= OnBlockingItemPicked;
    }
}
