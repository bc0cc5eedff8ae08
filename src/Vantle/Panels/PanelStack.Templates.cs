namespace Vantle.UI;

// The instances that a stack makes from templates.
public partial class PanelStack
{
    [NotCopied] private readonly Dictionary<PanelController, PanelController> m_createdPanels = [], m_cachedOnceUsePanels = [];
    /// <summary>True for a panel that a stack has made. It is pushed as it is, for its caller may have filled it already.</summary>
    [NotCopied] private bool m_isInstance;

    /// <summary>
    /// The instance of a template, created inactive at the first call, or at every call if the template is used once. A panel of the
    /// scene is returned as it is.
    /// </summary>
    [return: NotNullIfNotNull(nameof(pPanel))]
    public T? CreatePanel<T>(T? pPanel) where T : PanelController
    {
        if (pPanel == null || pPanel.m_isInstance) return pPanel;
        if (pPanel.useOnce)
        {
            if (!pPanel.Owner.IsTemplate) Debug.LogWarning($"{pPanel.Name} is used once, so it must be a template.");
            return Instantiate(pPanel, m_cachedOnceUsePanels);
        }
        if (!pPanel.Owner.IsTemplate) return pPanel;
        return Living(pPanel, m_createdPanels) ?? Instantiate(pPanel, m_createdPanels);
    }

    /// <summary>The latest copy of a once-used template, null when there is none. Any other panel is returned as it is.</summary>
    protected T? GetCachedPanel<T>(T? pOriginal) where T : PanelController =>
        pOriginal is { useOnce: true } ? Living(pOriginal, m_cachedOnceUsePanels) : pOriginal;

    private static T? Living<T>(T template, Dictionary<PanelController, PanelController> cache) where T : PanelController =>
        cache.GetValueOrDefault(template) is T made && made.IsAlive() ? made : null;

    private T Instantiate<T>(T template, Dictionary<PanelController, PanelController> cache) where T : PanelController
    {
        var copy = template.Copy(Owner, active: false);
        copy.m_isInstance = true;
        copy.Init();
        cache[template] = copy;
        return copy;
    }
}
