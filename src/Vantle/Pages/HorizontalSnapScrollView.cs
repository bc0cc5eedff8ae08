namespace Vantle.UI;

/// <summary>
/// Pages side by side, each as wide as the view, which comes to rest on one of them. It places the children of its content itself,
/// unless that has a layout group.
/// </summary>
public partial class HorizontalSnapScrollView : ScrollView
{
    private const float LeastReaction = 10;
    private const float ReactionShare = .05f;

    private List<SnapScrollItem> m_Items = [];
    private float m_ContentAnchoredXMin;
    private float m_ContentAnchoredXMax;
    private float m_pageWidth;
    private bool m_validateNextFrame = true;

    public HorizontalSnapScrollView()
    {
        Horizontal = true;
        Vertical = false;
        WheelStep = 0;
    }

    /// <summary>Called with the new index when another page becomes the nearest, also during a drag.</summary>
    public Action<int>? onIndexChanged { get; set; }
    /// <summary>Called when a drag or a glide to a page begins.</summary>
    public Action? onScrollStart { get; set; }
    /// <summary>Called when a page has come to rest.</summary>
    public Action? onScrollEnd { get; set; }

    /// <summary>The page of the first frame, unless the view was moved before that.</summary>
    public int m_StartIndex { get; set; }
    /// <summary>The pages run from right to left.</summary>
    public bool m_ReverseList { get; set; }
    /// <summary>Pages rest this far left of the middle, as far as the content reaches. Only x counts.</summary>
    public Vector2 m_TargetPosOffset { get; set; }

    public IReadOnlyList<SnapScrollItem> Items => m_Items;
    public int TotalItems => m_Items.Count;
    /// <summary>−1 before the first page is focused.</summary>
    public int FocusedItemIndex { get; private set; } = -1;
    /// <summary>Null before the first page is focused.</summary>
    public SnapScrollItem? FocusedItem => m_Items.ElementAtOrDefault(FocusedItemIndex);

    /// <summary>Lays the pages out again in the next frame, after some were added or removed.</summary>
    public void ValidateNextFrame() => m_validateNextFrame = true;

    /// <summary>Places all active pages now, and keeps the present one in view.</summary>
    public void Validate()
    {
        if (Content == null) return;
        m_validateNextFrame = false;
        var focused = FocusedItem;
        m_Items = Content.Owner.GetAllInChildren<SnapScrollItem>();
        PlacePages(Content);
        m_ContentAnchoredXMax = Content.Pivot.X * Content.Width;
        m_ContentAnchoredXMin = m_ContentAnchoredXMax - Content.Width + m_pageWidth;
        if (FocusedItemIndex >= 0 && TotalItems > 0)
        {
            SetFocusedIndex(focused != null && m_Items.Contains(focused) ? m_Items.IndexOf(focused) : FocusedItemIndex);
            if (!IsSnapping && !IsDragging) ContentX = TargetX;
            ShowPagesInView();
        }
        RefreshReaction();
        m_MinScrollReaction = MathF.Max(m_MinScrollReaction, LeastReaction);
    }

    protected override void OnLateFrame()
    {
        if (Content == null) return;
        if (m_validateNextFrame || m_pageWidth != Viewport.Width) Validate();
        if (TotalItems == 0) return;
        if (FocusedItemIndex < 0) MoveToItem(Math.Clamp(m_StartIndex, 0, TotalItems - 1), pImmediately: true);

        // The spring at the ends must not pull against a glide to a page.
        var ends = Ends;
        if (IsSnapping) Ends = ScrollEnds.Free;
        base.OnLateFrame();
        Ends = ends;

        if (Horizontal) FollowMovement();
        for (var i = 0; i < m_Items.Count; i++) m_Items[i].Step();
    }

    private void PlacePages(UiRect content)
    {
        m_pageWidth = Viewport.Width;
        content.Owner.Left().FillHeight();
        if (content.Owner.Get<LayoutGroup>() is { } group)
        {
            foreach (var page in m_Items) page.Left().Width(m_pageWidth);
            group.Rebuild();
            content.Owner.Left();
            return;
        }
        content.Owner.Width(m_pageWidth * TotalItems);
        for (var i = 0; i < TotalItems; i++)
            m_Items[i].Left(m_pageWidth * (m_ReverseList ? TotalItems - 1 - i : i)).FillHeight().Width(m_pageWidth);
    }

    private void SetFocusedIndex(int index)
    {
        index = Math.Clamp(index, 0, TotalItems - 1);
        if (index == FocusedItemIndex) return;
        FocusedItemIndex = index;
        onIndexChanged?.Invoke(index);
        RefreshReaction();
    }

    private void RefreshReaction()
    {
        if (m_AutoSetMinScrollReaction && FocusedItem is { } page) m_MinScrollReaction = page.Rect.Width * ReactionShare;
    }

    private void ShowPagesInView()
    {
        for (var i = 0; i < m_Items.Count; i++) m_Items[i].SetInView(MathF.Abs(ContentX - CentredX(i)) < m_pageWidth * .999f);
    }
}
