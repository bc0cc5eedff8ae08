namespace Vantle.UI;

/// <summary>A row of a recycling list. The list tells it which index it stands for; the row fetches and draws its data itself.</summary>
public abstract class OptimizedScrollItem : Component, INeedsRect
{
    protected int m_index = -1;
    private bool m_refresh;

    /// <summary>The data index that the row shows; -1 until it is given one.</summary>
    public int Index => m_index;

    /// <summary>True while the row overlaps the viewport of its vertical list.</summary>
    public bool visible { get; set; }

    /// <summary>Gives the row another index and marks it for a redraw. False when it shows that index already.</summary>
    public bool UpdateContent(int pIndex, bool pForced)
    {
        if (!pForced && pIndex == m_index) return false;
        m_index = pIndex;
        m_refresh = true;
        return true;
    }

    /// <summary>For rows that are handed their data instead of fetching it.</summary>
    public virtual void UpdateContent(object data) { }

    /// <summary>Marks the row for a redraw.</summary>
    public void Refresh() => m_refresh = true;

    /// <summary>Redraws a marked row; an inactive one keeps its mark.</summary>
    public void ManualUpdate()
    {
        if (!m_refresh || !Owner.ActiveInHierarchy) return;
        m_refresh = false;
        OnUpdateContent();
    }

    /// <summary>Fills the row from <see cref="Index"/>.</summary>
    protected abstract void OnUpdateContent();
}
