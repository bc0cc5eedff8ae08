namespace Vantle.UI;

// Moves to a page, at once or gliding.
public partial class HorizontalSnapScrollView
{
    /// <summary>Content this close to a place has arrived there.</summary>
    private const float Tolerance = .01f;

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
