namespace Vantle.UI;

/// <summary>One page of a <see cref="HorizontalSnapScrollView"/>. Only pages in view have their content switched on.</summary>
public abstract class SnapScrollItem : Component, INeedsRect
{
    private bool? m_inView;
    /// <summary>The page is to refresh in its next frame.</summary>
    private bool m_refreshed;

    public SceneObject? m_Main { get; set; }
    /// <summary>The content stays on while the page is out of view.</summary>
    public bool m_keepVisible { get; set; }
    /// <summary>The page gets <see cref="OnPageFrame"/> in every frame, not only when it is to refresh.</summary>
    public bool m_keepActive { get; set; }
    public bool Showing => m_Main?.ActiveSelf ?? m_inView == true;

    /// <summary>Fills the page; called once after each start of a drag or of a glide, whether the page is in view or not.</summary>
    protected abstract void Refresh();

    /// <summary>Called once each time the page comes into view.</summary>
    public virtual void Show() => m_Main?.SetActive(true);
    public virtual void Hide() => m_Main?.SetActive(m_keepVisible);

    /// <summary>The page's step of a frame. An override calls the base, which refreshes the page.</summary>
    protected virtual void OnPageFrame()
    {
        if (!m_refreshed) return;
        m_refreshed = false;
        Refresh();
    }

    internal void OnBeginDrag() => m_refreshed = true;

    internal void Step()
    {
        if (m_refreshed || m_keepActive) OnPageFrame();
    }

    internal void SetInView(bool inView)
    {
        if (m_inView == inView) return;
        m_inView = inView;
        if (inView) Show();
        else Hide();
    }

    // The pages beside it move together or apart.
    protected override void OnEnabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
    protected override void OnDisabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
}
