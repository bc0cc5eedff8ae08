namespace Vantle.UI;

/// <summary>A recycling list along one axis. It builds itself at its start; its content is anchored in the view's middle.</summary>
public sealed class OptimizedScrollView : RecyclingView
{
    private UiRect? m_maskRect;
    private float m_templateSize;

    /// <summary>What clips the visible area; without one the scroll view's viewport counts.</summary>
    public ClipRect? mask { get; set; }
    public ScrollDirection Direction { get; set; }

    private int Along => (int)Direction;

    protected override void OnStart() => Initialize(total);

    /// <summary>Builds the list, unless it shows this many entries already.</summary>
    public void Initialize(int pTotalItems)
    {
        if (IsBuilt && pTotalItems == total) return;
        m_maskRect ??= mask?.Rect ?? scrollView.Viewport;
        var cell = ResetRows(pTotalItems);
        m_templateSize = cell[Along] + spacing;
        var size = cell;
        size[Along] = m_templateSize * total;
        container.Size = size;
        m_halfSizeContainer = size[Along] / 2;
        m_totalVisible = (int)MathF.Ceiling(m_maskRect.Size[Along] / m_templateSize);
        m_offsetVec = Direction == ScrollDirection.Horizontal ? Vector2.UnitX : -Vector2.UnitY;
        m_startPos = m_offsetVec * (cell[Along] / 2 - m_halfSizeContainer);
        FillRows();
        StopScrolling();
        container.AnchoredPosition = m_offsetVec * (m_halfSizeContainer - m_maskRect.Size[Along] / 2);
    }

    public override Vector2 GetItemAnchoredPos(int index) => m_startPos + m_offsetVec * m_templateSize * index;

    /// <summary>Puts the rows where a scroll position needs them: 0 is the left or the bottom.</summary>
    public void ScrollBarChanged(float pNormPos) =>
        ShowFrom(FirstIndexAtShare(Direction == ScrollDirection.Vertical ? 1 - pNormPos : pNormPos));

    protected override void OnScrolled(Vector2 position) => ScrollBarChanged(position[Along]);
}
