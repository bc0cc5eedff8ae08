namespace Vantle.UI;

/// <summary>One page of a <see cref="HorizontalSnapScrollView"/>. Only pages in view have their content switched on.</summary>
public abstract class SnapScrollItem : Component, INeedsRect
{
    private bool? _inView;

    public SceneObject? m_Main { get; set; }
    /// <summary>The content stays on while the page is out of view.</summary>
    public bool m_keepVisible { get; set; }
    public bool Showing => m_Main?.ActiveSelf ?? _inView == true;

    /// <summary>Fills the page; called each time it comes into view.</summary>
    protected abstract void Refresh();

    /// <summary>Called once each time the page comes into view.</summary>
    public virtual void Show() => m_Main?.SetActive(true);
    public virtual void Hide() => m_Main?.SetActive(m_keepVisible);

    internal void SetInView(bool inView)
    {
        if (_inView == inView) return;
        _inView = inView;
        if (inView)
        {
            Show();
            Refresh();
        }
        else Hide();
    }

    // The pages beside it move together or apart.
    protected override void OnEnabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
    protected override void OnDisabled() => Owner.GetInParents<HorizontalSnapScrollView>()?.ValidateNextFrame();
}
