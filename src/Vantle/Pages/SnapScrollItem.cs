namespace Vantle.UI;

/// <summary>One page of a <see cref="HorizontalSnapScrollView"/>. Only pages in view have their content switched on.</summary>
public abstract class SnapScrollItem : Component, INeedsRect
{
    public SceneObject? m_Main { get; set; }
    /// <summary>The content stays on while the page is out of view.</summary>
    public bool m_keepVisible { get; set; }
    public bool Showing { get; private set; }

    /// <summary>Fills the page; called each time it comes into view.</summary>
    protected abstract void Refresh();

    public virtual void Show()
    {
        if (Showing) return;
        Showing = true;
        m_Main?.SetActive(true);
        Refresh();
    }

    public virtual void Hide()
    {
        Showing = false;
        m_Main?.SetActive(m_keepVisible);
    }

    // The pages beside it move together or apart.
    protected override void OnEnabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
    protected override void OnDisabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
}
