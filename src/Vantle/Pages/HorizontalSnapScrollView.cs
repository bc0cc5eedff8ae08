namespace Vantle.UI;

/// <summary>
/// Pages side by side, each as wide as the view, which comes to rest on one of them. It places the children of its content itself,
/// unless that has a layout group. Without <see cref="ScrollView.Horizontal"/> only code turns the pages.
/// </summary>
public class HorizontalSnapScrollView : ScrollView
{
    private const float LeastReaction = 10;
    private const float ReactionShare = .05f;
    /// <summary>Content this close to a place has arrived there.</summary>
    private const float Tolerance = .01f;

    private List<SnapScrollItem> m_Items = [];
    private float m_ContentAnchoredXMin;
    private float m_ContentAnchoredXMax;
    private float m_pageWidth;
    private bool m_validateNextFrame = true;
    private Vector2 m_previousPosition;
    private Vector2 m_beginDragPosition;
    private bool m_dragFromLeft;
    /// <summary>The content has moved since it last rested.</summary>
    private bool m_checkStop;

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

        if (Horizontal || IsSnapping || m_checkStop) FollowMovement();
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

    // Drags and flings, and the page on which they end.

    /// <summary>Units in a frame to which a fling must slow down before it snaps. Without inertia a drag snaps when it ends.</summary>
    public float m_SpringThreshold { get; set; } = 15;
    /// <summary>How far a page must be dragged from its place to yield to its neighbour.</summary>
    public float m_MinScrollReaction { get; set; } = LeastReaction;
    /// <summary>Keeps <see cref="m_MinScrollReaction"/> at a twentieth of the focused page's width.</summary>
    public bool m_AutoSetMinScrollReaction { get; set; } = true;
    /// <summary>The page nearest to this is the focused one; null is the middle of the view.</summary>
    public UiRect? m_PointToCheckDistanceToCenter { get; set; }

    /// <summary>A drag takes over from a glide.</summary>
    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        if (!IsDragging || !Horizontal) return; // a drag that is not ours must not stop a page half way
        StopSnapping();
        m_checkStop = true;
        m_beginDragPosition = Content!.AnchoredPosition;
        StartScrolling();
    }

    public override void OnEndDrag(PointerEvent e)
    {
        var dragged = IsDragging;
        base.OnEndDrag(e);
        if (!dragged || !Horizontal || TotalItems == 0 || OutOfBoundary()) return;
        m_dragFromLeft = m_beginDragPosition.X < ContentX;
        if (!Inertia) Snap(0);
    }

    private void FollowMovement()
    {
        var speed = MathF.Abs(ContentX - m_previousPosition.X);
        m_previousPosition = Content!.AnchoredPosition;
        if (!IsSnapping && !m_checkStop && speed == 0) return;
        if (IsDragging) FindNearestItem();
        ShowPagesInView();
        if (IsDragging || IsSnapping) return;

        m_checkStop = speed > 0;
        if (OutOfBoundary())
        {
            if (speed == 0) FindNearestItem();
        }
        else if (speed <= m_SpringThreshold) Snap(speed);
    }

    /// <summary>Glides to the nearest page, or to its neighbour if the last drag has carried it far enough that way.</summary>
    private void Snap(float speed)
    {
        FindNearestItem();
        var past = ContentX - CentredX(FocusedItemIndex);
        var towardRight = m_ReverseList ? -1 : 1;
        if (m_dragFromLeft && past > m_MinScrollReaction) SetFocusedIndex(FocusedItemIndex - towardRight);
        else if (!m_dragFromLeft && past < -m_MinScrollReaction) SetFocusedIndex(FocusedItemIndex + towardRight);
        MoveToFocusedItem(pImmediately: false, speed);
    }

    /// <summary>Focuses the nearest page; of two, the first.</summary>
    private void FindNearestItem()
    {
        var nearest = 0;
        for (var i = 1; i < TotalItems; i++)
            if (DistanceTo(m_Items[i]) < DistanceTo(m_Items[nearest])) nearest = i;
        SetFocusedIndex(nearest);
    }

    private float DistanceTo(SnapScrollItem page)
    {
        return Vector2.Distance(MiddleOf(m_PointToCheckDistanceToCenter ?? Viewport), MiddleOf(page.Rect));

        static Vector2 MiddleOf(UiRect rect) => rect.ToWorld(rect.LocalArea.Center.WithZ()).XY();
    }

    /// <summary>Only content with free ends can be left outside its range. It does not snap from there.</summary>
    private bool OutOfBoundary()
    {
        if (Ends != ScrollEnds.Free || (ContentX >= m_ContentAnchoredXMin && ContentX <= m_ContentAnchoredXMax)) return false;
        Debug.Log("Out of boundary");
        return true;
    }

    // Moves to a page, at once or gliding.

    /// <summary>The seconds that a glide to a page takes at least, and at most.</summary>
    public float m_MinSpringTime { get; set; } = .5f;
    public float m_MaxSpringTime { get; set; } = 1;

    /// <summary>True while the view glides to a page.</summary>
    public bool IsSnapping { get; private set; }

    /// <summary>Setting it does not count as a movement that must be followed by a snap.</summary>
    private float ContentX
    {
        get => Content!.AnchoredPosition.X;
        set
        {
            Content!.SetX(value);
            m_previousPosition = Content!.AnchoredPosition;
        }
    }

    /// <summary>Where the content rests for the focused page.</summary>
    private float TargetX =>
        MathF.Max(MathF.Min(CentredX(FocusedItemIndex) - m_TargetPosOffset.X, m_ContentAnchoredXMax), m_ContentAnchoredXMin);

    /// <summary>Does nothing for a page that is not among the items.</summary>
    public void MoveToItem(SnapScrollItem item, bool pImmediately = false)
    {
        if (m_validateNextFrame) Validate();
        MoveToItem(m_Items.IndexOf(item), pImmediately);
    }

    /// <summary>Replaces a glide that is under way. A glide to where the view rests raises no event.</summary>
    public void MoveToItem(int pIndex, bool pImmediately = false)
    {
        if (m_validateNextFrame) Validate();
        if (pIndex < 0 || pIndex >= TotalItems) return;
        SetFocusedIndex(pIndex);
        MoveToFocusedItem(pImmediately, m_SpringThreshold);
    }

    /// <param name="pSpeed">Units in a frame, from which the time of the glide follows.</param>
    private void MoveToFocusedItem(bool pImmediately, float pSpeed)
    {
        Stop();
        StopSnapping();
        m_checkStop = false;
        if (pImmediately)
        {
            Rest();
            return;
        }
        if (MathF.Abs(ContentX - TargetX) < Tolerance)
        {
            ContentX = TargetX;
            ShowPagesInView();
            return;
        }
        var seconds = pSpeed > 0 ? DistanceTo(FocusedItem!) / pSpeed * Time.UnscaledDelta : m_MaxSpringTime;
        seconds = seconds < m_MinSpringTime ? m_MinSpringTime : MathF.Min(seconds, m_MaxSpringTime);
        var from = ContentX;
        IsSnapping = true;
        Tween.Share(seconds, share => GlideFrom(from, share)).SetEase(Ease.OutCubic).SetUnscaled()
            .SetTag(InstanceId).SetTarget(Owner).OnComplete(Rest);
        StartScrolling();
    }

    /// <summary>The end is asked for in every frame: the window may change, or the pages.</summary>
    private void GlideFrom(float from, float share)
    {
        if (FocusedItem == null) return;
        // In whole pixels, so that the pages' pictures stay sharp and are only copied.
        var pixelsLeft = MathF.Round((from - TargetX) * (1 - share) * Canvas.ScaleFactor);
        ContentX = TargetX + pixelsLeft / Canvas.ScaleFactor;
    }

    private void StartScrolling()
    {
        onScrollStart?.Invoke();
        foreach (var page in m_Items) page.OnBeginDrag();
    }

    private void StopSnapping()
    {
        Tween.KillAll(InstanceId);
        IsSnapping = false;
    }

    private void Rest()
    {
        IsSnapping = false;
        GlideFrom(ContentX, 1);
        ShowPagesInView();
        onScrollEnd?.Invoke();
    }

    /// <summary>The content's x at which a page stands in the middle of the view.</summary>
    private float CentredX(int index)
    {
        var page = m_Items[index].Rect;
        return m_pageWidth / 2 - (page.LocalPosition.X + page.LocalArea.Center.X);
    }
}
