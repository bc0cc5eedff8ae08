using System.Collections;

namespace Vantle.UI;

// A copy of a row flies from its old place to its new one while the list scrolls along.
public abstract partial class VerticalRecyclingView
{
    private const int ANIM_MOVE_TWEEN_ID = 92701;
    private const int LandingTweenOffset = 200;

    [NotCopied] private readonly HashSet<int> m_hiddenIndicesForAnim = [];
    [NotCopied] private SceneObject? m_animClone;
    [NotCopied] private AnimRequest? m_pendingAnimRequest;
    private Routine? m_animRoutine;

    private readonly record struct AnimRequest(int from, int to, Action<SceneObject>? configureClone, Action? onComplete);

    /// <summary>Seconds that the copy waits on its old place.</summary>
    public float animMoveDelay { get; set; } = .8f;
    public float animMoveDurationPerItem { get; set; } = .2f;
    public float animMoveMinDuration { get; set; } = 1;
    public float animMoveMaxDuration { get; set; } = 5;

    public event Action? onAnimationStarted;
    public event Action? onAnimationCompleted;

    public bool IsAnimating => m_animRoutine != null;

    /// <summary>Every list has its own, so that closing one does not end the flight of another.</summary>
    private object FlightTag => (ANIM_MOVE_TWEEN_ID, InstanceId);

    /// <summary>Plays the move now, or as soon as the list is built and active. A later request replaces a waiting one.</summary>
    public void QueueAnimateItemMove(int pFromIndex, int pToIndex, Action<SceneObject>? pConfigureClone, Action? pOnComplete = null)
    {
        m_pendingAnimRequest = new(pFromIndex, pToIndex, pConfigureClone, pOnComplete);
        TryFirePendingAnimRequest();
    }

    /// <summary>
    /// Plays the move now; the first action fills the flying copy. Equal or invalid indices complete at once, and so does a move in a
    /// hidden list.
    /// </summary>
    public void AnimateItemMove(int pFromIndex, int pToIndex, Action<SceneObject>? pConfigureClone, Action? pOnComplete = null)
    {
        if (!IsMove(pFromIndex, pToIndex) || !Owner.ActiveInHierarchy)
        {
            pOnComplete?.Invoke();
            return;
        }
        StopAnimateItemMove();
        m_animRoutine = StartRoutine(IEAnimateItemMove(new(pFromIndex, pToIndex, pConfigureClone, pOnComplete)));
    }

    /// <summary>Cancels a running move without telling anybody.</summary>
    public void StopAnimateItemMove()
    {
        if (IsAnimating) StopScrolling();
        Tween.KillAll(FlightTag);
        m_animRoutine?.Stop();
        EndMove(horizontal: totalCellOnRow > 1, vertical: true);
    }

    public void TestAnimateItemMove(int from, int to) => AnimateItemMove(from, to, null);

    public void TestMoveItemToIndex(int a, int b) => MoveItemToIndex(a, b);

    /// <summary>Scrolls to one index, then to another.</summary>
    private void MoveItemToIndex(int a, int b)
    {
        if (IsMove(a, b)) ScrollToIndex(a, pTween: true, () => ScrollToIndex(b, pTween: true));
    }

    /// <summary>Hides a row whose entry is in the air, and shows any other.</summary>
    public void SetItemAlphaForAnim(OptimizedScrollItem item, int index)
    {
        if (m_hiddenIndicesForAnim.Contains(index)) item.Owner.GetOrAdd<CanvasGroup>().Alpha = 0;
        else if (item.Get<CanvasGroup>() is { } group) group.Alpha = 1;
    }

    public void UpdateAllVisibleItemsAlpha()
    {
        foreach (var item in m_itemsScrolled) SetItemAlphaForAnim(item, item.Index);
    }

    protected override void OnEnabled() => TryFirePendingAnimRequest();

    protected override void OnDisabled() => StopAnimateItemMove();

    private bool IsMove(int from, int to) => from != to && Math.Min(from, to) >= 0 && Math.Max(from, to) < total;

    private void TryFirePendingAnimRequest()
    {
        if (m_pendingAnimRequest is not { } request || m_optimizedTotal < 1 || !Owner.ActiveInHierarchy) return;
        m_pendingAnimRequest = null;
        AnimateItemMove(request.from, request.to, request.configureClone, request.onComplete);
    }

    private IEnumerator IEAnimateItemMove(AnimRequest move)
    {
        var horizontal = scrollView.Horizontal;
        var vertical = scrollView.Vertical;
        scrollView.Horizontal = scrollView.Vertical = false;
        scrollView.Stop();
        yield return null;

        onAnimationStarted?.Invoke();
        ScrollToIndex(move.from);
        var model = IsBuilt ? m_itemsScrolled[0] : itemTemplate;
        if (model.IsAlive()) yield return IEFly(model, move);
        EndMove(horizontal, vertical);
        onAnimationCompleted?.Invoke();
        move.onComplete?.Invoke();
    }

    private IEnumerator IEFly(OptimizedScrollItem model, AnimRequest move)
    {
        var clone = m_animClone = model.Owner.Copy(container.Owner, active: true);
        move.configureClone?.Invoke(clone);
        MoveItemByIndex(clone.Rect, move.from);
        SetHidden(move.from, true);
        SetHidden(move.to, true);
        if (animMoveDelay > 0) yield return Pause.UnscaledSeconds(animMoveDelay);

        SetHidden(move.from, false);
        var seconds = Math.Clamp(animMoveDurationPerItem * Math.Abs(move.to - move.from), animMoveMinDuration, animMoveMaxDuration);
        var flight = Sequence.Create()
            .Append(clone.Rect.TweenAnchored(GetItemAnchoredPos(move.to), seconds).SetEase(Ease.InOutCubic))
            .Join(clone.Transform.TweenPunchScale(new(.12f), seconds, vibrations: 0, elasticity: 0))
            .SetUnscaled().SetTag(FlightTag).SetTarget(clone);
        ScrollToIndex(move.to, pTween: true, null, seconds, Ease.InOutCubic);
        yield return Pause.While(() => flight.IsActive);

        if (FindItem(move.to) is { } landed) Bump(landed);
    }

    private static void Bump(OptimizedScrollItem row)
    {
        var tag = row.InstanceId + LandingTweenOffset;
        Tween.KillAll(tag, complete: true);
        row.Transform.TweenPunchScale(new(.08f), .3f, vibrations: 2, elasticity: 0)
            .SetUnscaled().SetTag(tag).OnComplete(() => row.Transform.LocalScale = Vector3.One);
    }

    private void SetHidden(int index, bool hidden)
    {
        if (hidden) m_hiddenIndicesForAnim.Add(index);
        else m_hiddenIndicesForAnim.Remove(index);
        UpdateAllVisibleItemsAlpha();
    }

    private void EndMove(bool horizontal, bool vertical)
    {
        m_animClone?.Destroy();
        m_animClone = null;
        m_animRoutine = null;
        m_hiddenIndicesForAnim.Clear();
        UpdateAllVisibleItemsAlpha();
        scrollView.Horizontal = horizontal;
        scrollView.Vertical = vertical;
    }
}
