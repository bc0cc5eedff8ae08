using System.Collections;

namespace Vantle.UI;

/// <summary>Base of the vertical lists and grids: their layout, scrolling to an index, and the flight of a row to another place.</summary>
public abstract class VerticalRecyclingView : RecyclingView
{
    private const int Y = 1;
    private const int ANIM_MOVE_TWEEN_ID = 92701;
    private const int LandingTweenOffset = 200;

    private readonly Vector3[] m_viewportCorners = new Vector3[4];
    private readonly Vector3[] m_itemCorners = new Vector3[4];
    private Area m_viewportRect;
    private float m_templateSizeX;
    protected float m_cellSizeY;

    [NotCopied] private readonly HashSet<int> m_hiddenIndicesForAnim = [];
    [NotCopied] private SceneObject? m_animClone;
    [NotCopied] private AnimRequest? m_pendingAnimRequest;
    private Routine? m_animRoutine;

    /// <summary>Columns; at least 1.</summary>
    public int totalCellOnRow { get; set; } = 1;

    /// <summary>The scroll view takes the height of its content, within the two bounds.</summary>
    public bool autoMatchHeight { get; set; }
    public float minViewHeight { get; set; }

    /// <summary>0 or less for no bound.</summary>
    public float maxViewHeight { get; set; }

    /// <summary>Raised after every scroll, when the rows have their new indices but are not yet redrawn.</summary>
    public Action? onContentUpdated { get; set; }

    public UiRect? content => scrollView.Content;

    /// <summary>The space around the cells inside the content.</summary>
    protected virtual Insets Padding => default;

    private float ViewHeight => scrollView.Viewport.Height;
    private float ScrollableHeight => MathF.Max(container.Height - ViewHeight, 0);
    private int CellsInView => totalCellOnRow * (int)MathF.Ceiling(ViewHeight / m_cellSizeY);

    /// <summary>Builds with another template, whether or not the count has changed.</summary>
    public void Init(OptimizedScrollItem pTemplate, int pTotalItems, bool pForce, int startIndex)
    {
        if (pTemplate != itemTemplate) DropRows();
        itemTemplate = pTemplate;
        Init(pTotalItems, pForce: true, startIndex);
    }

    /// <summary>Builds the list and centres an index. Without force, a list that shows this many entries stays as it is.</summary>
    public void Init(int pTotalItems, bool pForce, int startIndex = 0)
    {
        if (IsBuilt && pTotalItems == total && !pForce) return;
        var cell = ResetRows(pTotalItems);
        m_cellSizeY = cell.Y + spacing;
        m_templateSizeX = totalCellOnRow > 1 ? cell.X + spacing : cell.X;
        var rows = (total + totalCellOnRow - 1) / totalCellOnRow;
        container.Size = new(m_templateSizeX * totalCellOnRow + Padding.Horizontal, m_cellSizeY * rows + Padding.Vertical);
        m_halfSizeContainer = container.Height / 2;
        if (autoMatchHeight) MatchHeight();
        m_totalVisible = CellsInView;
        m_totalBuffer = BufferRows * totalCellOnRow;
        m_offsetVec = -Vector2.UnitY;
        m_startPos = m_offsetVec * (cell.Y / 2 + Padding.Top - m_halfSizeContainer);
        FillRows();
        ScrollToIndex(Math.Max(startIndex, 0));
        TryFirePendingAnimRequest();
    }

    public override Vector2 GetItemAnchoredPos(int index)
    {
        var row = index / totalCellOnRow;
        var column = index % totalCellOnRow;
        var x = Padding.Left - container.Width / 2 + m_templateSizeX * (column + .5f);
        return new(x, m_startPos.Y + m_offsetVec.Y * row * m_cellSizeY);
    }

    /// <summary>The row that shows an index; null when none does.</summary>
    public OptimizedScrollItem? FindItem(int targetIndex)
    {
        for (var slot = 0; slot < m_optimizedTotal; slot++)
            if (m_itemsScrolled[slot].Index == targetIndex) return m_itemsScrolled[slot];
        return null;
    }

    /// <summary>Puts the rows where a scroll position (y 1 is the top) needs them.</summary>
    public void ScrollBarChanged(Vector2 pNormPos)
    {
        if (m_optimizedTotal < 1) return;
        var share = Math.Clamp(1 - pNormPos.Y, 0, 1);
        scrollView.Viewport.GetWorldCorners(m_viewportCorners);
        m_viewportRect = Area.FromCorners(m_viewportCorners[0].XY(), m_viewportCorners[2].XY());
        ShowFrom(FirstIndex(share), RowAt(share) * totalCellOnRow, (RowAt(share, ViewHeight - 1) + 1) * totalCellOnRow - 1);
        onContentUpdated?.Invoke();
    }

    /// <summary>True when the row in this slot overlaps a rectangle in world space.</summary>
    public bool IsItemVisible(Area viewportRect, int index)
    {
        m_itemsRect[index].GetWorldCorners(m_itemCorners);
        var low = m_itemCorners[0];
        var high = m_itemCorners[2];
        return high.X > viewportRect.Min.X && low.X < viewportRect.Max.X && high.Y > viewportRect.Min.Y && low.Y < viewportRect.Max.Y;
    }

    /// <summary>Brings an index to the middle of the view. A tween takes two seconds for the whole length unless told otherwise.</summary>
    public void ScrollToIndex(int pIndex, bool pTween = false, Action? pOnComplete = null, float pOverrideDuration = -1,
        Ease pEase = Ease.OutQuad)
    {
        StopScrolling();
        var goal = ScrollableHeight > 0 ? 1 - ShareThatCentres(pIndex) : scrollView.Position.Y;
        if (!pTween)
        {
            SetScroll(Y, goal);
            pOnComplete?.Invoke();
            ScrollBarChanged(scrollView.Position);
            return;
        }
        var distance = MathF.Abs(goal - scrollView.Position.Y);
        if (distance < 1e-6f)
        {
            pOnComplete?.Invoke();
            return;
        }
        var scroll = TweenScroll(Y, goal, pOverrideDuration > 0 ? pOverrideDuration : 2 * distance).SetEase(pEase);
        if (pOnComplete != null) scroll.OnComplete(pOnComplete);
    }

    public void ScrollToTop(bool tween = false) => ScrollToEnd(Y, 1, tween, secondsForWholeLength: 1);

    public void ScrollToBot(bool tween = false) => ScrollToEnd(Y, 0, tween, secondsForWholeLength: 1);

    /// <summary>The index that the window of rows should begin with, for a share from 0 (top) to 1.</summary>
    protected abstract int FirstIndex(float share);

    /// <summary>The row at a distance below the view's upper edge; negative within the padding.</summary>
    protected int RowAt(float share, float below = 0)
    {
        const float roundingError = .05f;
        return m_cellSizeY > 0 ? (int)MathF.Floor((share * ScrollableHeight + below + roundingError - Padding.Top) / m_cellSizeY) : 0;
    }

    protected override void OnScrolled(Vector2 position) => ScrollBarChanged(position);

    protected override void OnRowPlaced(int slot, int index)
    {
        m_itemsScrolled[slot].visible = IsItemVisible(m_viewportRect, slot);
        SetItemAlphaForAnim(m_itemsScrolled[slot], index);
    }

    protected override void OnLateFrame()
    {
        if (m_optimizedTotal > 0 && CellsInView > m_totalVisible) CoverTallerView();
        base.OnLateFrame();
    }

    /// <summary>The window was made taller after the build.</summary>
    private void CoverTallerView()
    {
        m_totalVisible = CellsInView;
        FillRows();
        ScrollBarChanged(scrollView.Position);
    }

    private float ShareThatCentres(int index)
    {
        var row = Math.Max(Math.Min(index, total - 1), 0) / totalCellOnRow;
        return Math.Clamp((Padding.Top + row * m_cellSizeY - (ViewHeight - m_cellSizeY) / 2) / ScrollableHeight, 0, 1);
    }

    private void MatchHeight()
    {
        var height = container.Height + 2 * spacing;
        if (height < minViewHeight) height = minViewHeight;
        else if (maxViewHeight > 0) height = MathF.Min(height, maxViewHeight);
        scrollView.Rect.Height = height;
    }

    // A copy of a row flies from its old place to its new one while the list scrolls along.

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
