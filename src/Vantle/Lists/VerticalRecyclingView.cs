namespace Vantle.UI;

/// <summary>Base of the vertical lists and grids: their layout, scrolling to an index, and the flight of a row to another place.</summary>
public abstract partial class VerticalRecyclingView : RecyclingView
{
    private const int Y = 1;

    private readonly Vector3[] m_viewportCorners = new Vector3[4];
    private readonly Vector3[] m_itemCorners = new Vector3[4];
    private Area m_viewportRect;
    private float m_templateSizeX;
    protected float m_cellSizeY;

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
        StopScrolling();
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

        // Whatever a list prefers, its window must cover the rows that the two edges of the view cut.
        var earliest = (RowAt(share, ViewHeight - 1) + 1) * totalCellOnRow - m_optimizedTotal;
        var latest = Math.Min(RowAt(share) * totalCellOnRow, total - m_optimizedTotal);
        var first = Math.Min(Math.Max(FirstIndex(share), earliest), latest);
        ShowFrom(Math.Max(first, 0));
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
        var goal = ScrollableHeight > 0 ? 1 - ShareThatCentres(pIndex) : scrollView.Position.Y;
        if (!pTween)
        {
            SetScroll(Y, goal);
            pOnComplete?.Invoke();
            ScrollBarChanged(scrollView.Position);
            return;
        }
        StopScrolling();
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
}
