namespace Vantle.UI;

/// <summary>
/// Base of the lists that show any number of entries with a screenful of row objects. The rows form a ring: slot k always
/// shows the index that is congruent to k, so a row is redrawn only when it enters the window.
/// </summary>
/// <remarks>Create it after its scroll view, so that rows are redrawn in the frame in which they were moved.</remarks>
public abstract class RecyclingView : Component, INeedsRect
{
    private const int PreparedRows = 5;
    protected const int BufferRows = 2;

    protected readonly List<OptimizedScrollItem> m_itemsScrolled = [];
    protected readonly List<UiRect> m_itemsRect = [];
    protected int m_totalVisible;
    protected int m_totalBuffer = BufferRows;
    protected int m_optimizedTotal;
    protected float m_halfSizeContainer;
    protected Vector2 m_startPos;
    protected Vector2 m_offsetVec;

    public ScrollView scrollView { get; set; } = null!;

    /// <summary>The scrolled content; the rows become its children.</summary>
    public UiRect container { get; set; } = null!;

    /// <summary>The row to copy, with anchors and pivot in its middle.</summary>
    public OptimizedScrollItem itemTemplate { get; set; } = null!;

    public int total { get; set; } = 1;
    public float spacing { get; set; }

    /// <summary>Raised when rows were taken into use, for owners that hand every row its data source.</summary>
    public event Action? onRowsBuilt;

    protected bool IsBuilt => m_itemsScrolled.Count > 0;

    /// <summary>All row objects, by slot; those beyond the number of entries are inactive.</summary>
    public List<OptimizedScrollItem> GetListItem() => m_itemsScrolled;

    /// <summary>The middle of an index's cell, counted from the middle of the content.</summary>
    public abstract Vector2 GetItemAnchoredPos(int index);

    public void MoveItemByIndex(UiRect item, int index) => item.AnchoredPosition = GetItemAnchoredPos(index);

    protected override void OnCreated() => scrollView.Moved += OnScrolled;

    protected override void OnDestroyed() => scrollView.Moved -= OnScrolled;

    protected override void OnLateFrame()
    {
        foreach (var item in m_itemsScrolled) item.ManualUpdate();
    }

    protected abstract void OnScrolled(Vector2 position);

    /// <summary>Called for every row that a scroll has put in its place.</summary>
    protected virtual void OnRowPlaced(int slot, int index) { }

    /// <summary>The first step of a build: frees all rows, or makes the first ones. Returns the size of a row.</summary>
    protected Vector2 ResetRows(int count)
    {
        m_itemsRect.Clear();
        if (IsBuilt) m_itemsScrolled.Free(container.Owner);
        else m_itemsScrolled.Prepare(itemTemplate, container.Owner, PreparedRows);
        total = Math.Max(count, 0);
        m_optimizedTotal = 0;
        container.AnchoredPosition = Vector2.Zero;
        return m_itemsScrolled[0].Rect.Size;
    }

    /// <summary>Destroys the copies of a template that is no longer used.</summary>
    protected void DropRows()
    {
        foreach (var item in m_itemsScrolled) item.Owner.Destroy();
        m_itemsScrolled.Clear();
    }

    /// <summary>Takes rows into use until they cover the view and the buffer.</summary>
    protected void FillRows()
    {
        m_optimizedTotal = Math.Max(m_itemsRect.Count, Math.Min(total, m_totalVisible + m_totalBuffer));
        for (var index = m_itemsRect.Count; index < m_optimizedTotal; index++)
        {
            var item = m_itemsScrolled.Obtain(container.Owner);
            MoveItemByIndex(item.Rect, index);
            m_itemsRect.Add(item.Rect);
            item.Owner.SetActive(true);
            item.UpdateContent(index, pForced: true);
        }
        itemTemplate.Owner.SetActive(false);
        onRowsBuilt?.Invoke();
    }

    /// <summary>
    /// Whatever window a list prefers, it must cover the first and the last index in view, which the view's two edges cut.
    /// </summary>
    protected void ShowFrom(int preferred, int firstInView, int lastInView)
    {
        var earliest = lastInView + 1 - m_optimizedTotal;
        var latest = Math.Min(firstInView, total - m_optimizedTotal);
        ShowFrom(Math.Max(Math.Min(Math.Max(preferred, earliest), latest), 0));
    }

    /// <summary>Moves the ring of rows to the window that begins at this index.</summary>
    protected void ShowFrom(int first)
    {
        var end = Math.Min(first + m_optimizedTotal, total);
        for (var index = first; index < end; index++)
        {
            var slot = index % m_optimizedTotal;
            MoveItemByIndex(m_itemsRect[slot], index);
            m_itemsScrolled[slot].UpdateContent(index, pForced: false);
            OnRowPlaced(slot, index);
        }
    }

    /// <summary>The first index of the window when the list is scrolled by this share of its length.</summary>
    protected int FirstIndexAtShare(float share) =>
        Math.Max(0, (int)MathF.Ceiling(Math.Clamp(share, 0, 1) * (total - m_totalVisible)) - m_totalBuffer);

    /// <summary>Stops gliding and every scroll that code has started.</summary>
    protected void StopScrolling()
    {
        scrollView.Stop();
        Tween.KillAll(scrollView.InstanceId);
    }

    /// <summary>Scrolls along one axis (0 is x, 1 is y) to a position from 0 to 1, in a tenth of a second at least.</summary>
    protected Tween TweenScroll(int axis, float goal, float seconds) =>
        Tween.To(() => scrollView.Position[axis], value => SetScroll(axis, value), goal, MathF.Max(seconds, .1f))
            .SetUnscaled().SetTag(scrollView.InstanceId).SetTarget(Owner);

    protected void SetScroll(int axis, float value)
    {
        var position = scrollView.Position;
        position[axis] = value;
        scrollView.Position = position;
    }

    protected void ScrollToEnd(int axis, float end, bool tween, float secondsForWholeLength)
    {
        StopScrolling();
        var distance = MathF.Abs(end - scrollView.Position[axis]);
        if (!tween) SetScroll(axis, end);
        else if (distance > 0) TweenScroll(axis, end, distance * secondsForWholeLength);
    }
}
