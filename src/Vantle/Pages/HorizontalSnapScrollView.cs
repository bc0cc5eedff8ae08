namespace Vantle.UI;

/// <summary>
/// Pages side by side, each as wide as the view. A swipe goes on to the next one, anything less comes back. It places the
/// pages below its content itself.
/// </summary>
public class HorizontalSnapScrollView : ScrollView
{
    /// <summary>A page yields to its neighbour once it was pulled away by this share of its width.</summary>
    private const float Reaction = .05f;
    private const float SnapTime = .4f;

    private List<SnapScrollItem> m_Items = [];
    private bool m_validateNextFrame = true;
    private float _pageWidth;
    private int _from;

    public HorizontalSnapScrollView()
    {
        Horizontal = true;
        Vertical = false;
        Inertia = false;
        WheelStep = 0;
        Ends = ScrollEnds.Free;
    }

    /// <summary>Called with the new index when another page becomes the nearest, also during a drag.</summary>
    public Action<int>? onIndexChanged { get; set; }
    public Action? onScrollStart { get; set; }
    /// <summary>Called when a page has come to rest.</summary>
    public Action? onScrollEnd { get; set; }

    public IReadOnlyList<SnapScrollItem> Items => m_Items;
    public int FocusedItemIndex { get; private set; }
    public SnapScrollItem? FocusedItem => m_Items.ElementAtOrDefault(FocusedItemIndex);
    public bool IsSnapping { get; private set; }

    /// <summary>Lays the pages out again in the next frame, after some were added or removed.</summary>
    public void ValidateNextFrame() => m_validateNextFrame = true;

    /// <summary>Places all active pages now, and keeps the present one in view.</summary>
    public void Validate()
    {
        if (Content == null) return;
        m_validateNextFrame = false;
        var focused = FocusedItem;
        m_Items = Content.Owner.GetAllInChildren<SnapScrollItem>();
        _pageWidth = Viewport.Width;
        Content.Owner.Left().FillHeight().Width(_pageWidth * m_Items.Count);
        for (var i = 0; i < m_Items.Count; i++) m_Items[i].Left(_pageWidth * i).FillHeight().Width(_pageWidth);
        Focus(focused != null && m_Items.Contains(focused) ? m_Items.IndexOf(focused) : FocusedItemIndex);
        if (!IsSnapping && !IsDragging) Scrolled = FocusedItemIndex;
        ShowPagesInView();
    }

    public void MoveToItem(SnapScrollItem item, bool pImmediately = false) => MoveToItem(m_Items.IndexOf(item), pImmediately);

    public void MoveToItem(int pIndex, bool pImmediately = false)
    {
        if (m_validateNextFrame) Validate();
        if (pIndex < 0 || pIndex >= m_Items.Count) return;
        Tween.KillAll(InstanceId);
        IsSnapping = false;
        Focus(pIndex);
        if (!pImmediately && Scrolled == pIndex) return;
        if (pImmediately)
        {
            Rest();
            return;
        }
        IsSnapping = true;
        onScrollStart?.Invoke();
        Tween.To(() => Scrolled, v => Scrolled = v, pIndex, SnapTime).SetEase(Ease.OutCubic).SetUnscaled()
            .SetTag(InstanceId).SetTarget(Owner).OnComplete(Rest);
    }

    private void Rest()
    {
        IsSnapping = false;
        Scrolled = FocusedItemIndex;
        ShowPagesInView();
        onScrollEnd?.Invoke();
    }

    /// <summary>How far the content is scrolled, in pages.</summary>
    private float Scrolled
    {
        get => _pageWidth > 0 ? -(Content!.AnchoredPosition.X - Content.Pivot.X * Content.Width) / _pageWidth : 0;
        set => Content!.AnchoredPosition = Content.AnchoredPosition with { X = Content.Pivot.X * Content.Width - value * _pageWidth };
    }

    private void Focus(int index)
    {
        index = Math.Clamp(index, 0, Math.Max(0, m_Items.Count - 1));
        if (index == FocusedItemIndex) return;
        FocusedItemIndex = index;
        onIndexChanged?.Invoke(index);
    }

    private void ShowPagesInView()
    {
        for (var i = 0; i < m_Items.Count; i++) m_Items[i].SetInView(MathF.Abs(i - Scrolled) < .999f);
    }

    protected override void OnLateFrame()
    {
        if (m_validateNextFrame || _pageWidth != Viewport.Width) Validate();
        base.OnLateFrame();
        if (IsDragging) Focus((int)MathF.Round(Scrolled));
        if (IsDragging || IsSnapping) ShowPagesInView();
    }

    public override void OnBeginDrag(PointerEvent e)
    {
        base.OnBeginDrag(e);
        if (!IsDragging) return; // a drag that is not ours must not stop a page half way
        Tween.KillAll(InstanceId);
        IsSnapping = false;
        _from = (int)MathF.Round(Scrolled);
        Ends = ScrollEnds.Elastic; // the last page gives way under the finger; afterwards the snap brings it back
        onScrollStart?.Invoke();
    }

    public override void OnEndDrag(PointerEvent e)
    {
        var dragged = IsDragging;
        base.OnEndDrag(e);
        Ends = ScrollEnds.Free;
        if (!dragged) return;
        Stop();
        var way = Scrolled - _from;
        var nearest = (int)MathF.Round(Scrolled);
        if (nearest == _from && MathF.Abs(way) > Reaction) nearest += MathF.Sign(way);
        MoveToItem(Math.Clamp(nearest, 0, m_Items.Count - 1));
    }
}
