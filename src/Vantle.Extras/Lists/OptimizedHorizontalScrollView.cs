namespace Vantle.UI;

/// <summary>A recycling row of cells, with optional pieces at its two ends. Its content is anchored in the view's middle.</summary>
public sealed class OptimizedHorizontalScrollView : RecyclingView
{
    private const int X = 0;

    private float m_cellSizeX;
    private float m_leftBarOffset;
    private float m_rightBarOffset;

    /// <summary>The visible area; without one the scroll view's viewport counts.</summary>
    public UiRect? viewRect { get; set; }
    public UiRect? borderLeft { get; set; }
    public UiRect? borderRight { get; set; }

    private float ViewWidth => (viewRect ?? scrollView.Viewport).Width;
    private float CellWidth => m_cellSizeX - spacing;

    public void Init(OptimizedScrollItem pTemplate, int pTotalItems, bool pForce)
    {
        if (pTemplate != itemTemplate) DropRows();
        itemTemplate = pTemplate;
        Init(pTotalItems, pForce);
    }

    /// <summary>Builds the row and shows its left end. Without force, one that shows this many entries stays as it is.</summary>
    public void Init(int pTotalItems, bool pForce)
    {
        if (IsBuilt && pTotalItems == total && !pForce) return;
        var cell = ResetRows(pTotalItems);
        m_cellSizeX = cell.X + spacing;
        container.Height = cell.Y;
        LayOut();
        JumpTo(float.MaxValue);
    }

    /// <summary>Adds cells at the right end; what is in view stays where it is.</summary>
    public void Expand(int pTotalSlot)
    {
        total += pTotalSlot;
        LayOut();
        MoveContentTo(container.AnchoredPosition.X + m_cellSizeX * pTotalSlot * container.Pivot.X);
        RefreshScrollBar();
    }

    public override Vector2 GetItemAnchoredPos(int index) => m_startPos + m_offsetVec * m_cellSizeX * index;

    public void RefreshScrollBar() => ScrollBarChanged(scrollView.Position.X);

    /// <summary>Puts the cells where a scroll position needs them: 0 is the left end.</summary>
    public void ScrollBarChanged(float pNormPos)
    {
        var share = m_rightBarOffset * pNormPos + pNormPos - (1 - pNormPos) * m_leftBarOffset;
        if (m_optimizedTotal < 1) Debug.LogError("m_OptimizedTotal should not be Zero");
        else ShowFrom(FirstIndexAtShare(share), CellAt(pNormPos), CellAt(pNormPos, ViewWidth - 1));
    }

    public void ScrollToTop(bool tween = false) => ScrollToEnd(X, 0, tween, secondsForWholeLength: 2);

    public void ScrollToBot(bool tween = false) => ScrollToEnd(X, 1, tween, secondsForWholeLength: 2);

    /// <summary>Brings a cell to the left edge of the view.</summary>
    public void ScrollToTarget(int pIndex)
    {
        var leftEnd = container.Width * container.Pivot.X - ViewWidth / 2;
        var cell = m_halfSizeContainer + GetItemAnchoredPos(Nearest(pIndex)).X - itemTemplate.Rect.Pivot.X * CellWidth;
        JumpTo(leftEnd - cell);
    }

    public void CenterChild(int pIndex) => JumpTo(-GetItemAnchoredPos(Nearest(pIndex)).X);

    public int TotalFullCellVisible() => (int)(ViewWidth / (itemTemplate.Rect.Width + spacing));

    protected override void OnScrolled(Vector2 position)
    {
        if (m_optimizedTotal > 0) ScrollBarChanged(position.X);
    }

    private void LayOut()
    {
        var left = WidthOf(borderLeft);
        var right = WidthOf(borderRight);
        var width = m_cellSizeX * total + left + right;
        container.Width = width;
        m_leftBarOffset = left > 0 ? left / width : 0;
        m_rightBarOffset = right > 0 ? right / width : 0;
        m_halfSizeContainer = width / 2;
        m_totalVisible = (int)MathF.Ceiling(ViewWidth / m_cellSizeX);
        m_offsetVec = Vector2.UnitX;
        m_startPos = m_offsetVec * (CellWidth / 2 + left - m_halfSizeContainer);
        FillRows();
    }

    /// <summary>Moves the content, and ends a scroll that code has started.</summary>
    private void JumpTo(float x)
    {
        StopScrolling();
        MoveContentTo(x);
    }

    /// <summary>Moves the content, but no further than its ends.</summary>
    private void MoveContentTo(float x)
    {
        scrollView.Stop();
        var least = ViewWidth / 2 - container.Width * (1 - container.Pivot.X);
        var most = container.Width * container.Pivot.X - ViewWidth / 2;
        container.AnchoredPosition = container.AnchoredPosition with { X = MathF.Min(MathF.Max(x, least), most) };
    }

    /// <summary>The cell at a distance from the view's left edge.</summary>
    private int CellAt(float normPos, float distance = 0)
    {
        var firstCell = m_startPos.X - CellWidth / 2 + m_halfSizeContainer;
        return (int)MathF.Floor((normPos * (container.Width - ViewWidth) + distance - firstCell) / m_cellSizeX);
    }

    private int Nearest(int index) => Math.Max(Math.Min(index, total - 1), 0);

    private static float WidthOf(UiRect? border) => border is { Owner.ActiveSelf: true } ? border.Width : 0;
}
