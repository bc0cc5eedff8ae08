using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Extensions;

namespace Runtime.Gameplay;

/// <summary>How an item looks on its shelf, and which items stand before it.</summary>
public partial class GoodsItem
{
    // Within a shelf the front row lies above the row behind it.
    private const int BackRowOrder = 20, FrontRowOrder = 30;
    private static readonly RandomSource s_smoke = new(20);

    private Sequence? _moveToFrontTweener;
    private Routine? m_updateSmokeRoutine;
    private readonly List<GoodsItem> _blockingItems = [];

    /// <summary>Takes taps; on in the front row only.</summary>
    public required BoxCollider Collider { get; init; }
    public ItemSmoke? Smoke { get; init; }

    /// <summary>Items in front of this one that must leave first.</summary>
    public IReadOnlyList<GoodsItem> BlockingItems => _blockingItems;

    private static bool DimsBackRow => DataManager.Instance.RemoteConfig.enable_darker_preview_item.value;

    public void SetFrontRowItem()
    {
        StandInRow(FrontRowOrder, tappable: true);
        Renderer.Color = Color.White;
        m_updateSmokeRoutine?.Stop();
        m_updateSmokeRoutine = StartRoutine(IEUpdateSmoke());
    }

    public void SetBackRowItem()
    {
        StandInRow(BackRowOrder, tappable: false);
        m_updateSmokeRoutine?.Stop();
        if (DimsBackRow) Renderer.Color = AssetsCollection.Instance.previewDarkColorConfig;
    }

    private void StandInRow(int order, bool tappable)
    {
        Owner.SetActive(true);
        Collider.Enabled = tappable;
        Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        (Renderer.SortingLayer, Renderer.SortingOrder) = (Constant.SORTING_LAYER_SHELVES, order);
    }

    /// <summary>Its layer is next: it steps forward and lights up.</summary>
    public void MoveToFrontAndLightUp(float duration)
    {
        (Renderer.SortingLayer, Renderer.SortingOrder) = (Constant.SORTING_LAYER_SHELVES, FrontRowOrder);
        Collider.Enabled = true;
        Transform.LocalScale = Vector3.One;
        _moveToFrontTweener = Sequence.Create()
            .Append(Transform.TweenLocalMove(Vector3.Zero, duration).OnComplete(OnItemMovedToFrontLayer))
            .Join(Transform.TweenLocalRotate(Vector3.Zero, duration))
            .Insert(duration / 5, Transform.DOBouncyScale(duration, .15f));
        _moveToFrontTweener.SetTarget(Owner);
    }

    private void OnItemMovedToFrontLayer()
    {
        LightUp();
        if (Smoke != null)
        {
            Smoke.Rise();
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle, limitNumber: 1);
        }
        CheckToTearFoil();
    }

    private void LightUp()
    {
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
        Sequence.Create()
            .Append(picture.TweenScale(new Vector3(.8f, 1.2f, 1), totalDuration / 2))
            .Append(picture.TweenScale(new Vector3(1.2f, .8f, 1), totalDuration / 4))
            .Append(picture.TweenScale(Vector3.One, totalDuration / 4))
            .OnComplete(() => Collider.Enabled = true).SetTarget(Renderer.Owner);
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

    /// <summary>Front items smoke now and then.</summary>
    private System.Collections.IEnumerator IEUpdateSmoke()
    {
        while (true)
        {
            yield return Pause.Seconds(s_smoke.Range(20, 40));
            if (Collider.Enabled) Smoke?.Rise();
        }
    }
}
