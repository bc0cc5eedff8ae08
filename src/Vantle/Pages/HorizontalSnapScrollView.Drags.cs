namespace Vantle.UI;

// Drags and flings, and the page on which they end.
public partial class HorizontalSnapScrollView
{
    private Vector2 m_previousPosition;
    private Vector2 m_beginDragPosition;
    private bool m_dragFromLeft;
    /// <summary>The content has moved since it last rested.</summary>
    private bool m_checkStop;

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
}
