namespace LiveOps.UI;

// While a tutorial chain runs, only the panels that it has named may open.
public sealed partial class PanelHome
{
    private readonly List<string> m_panelTutorials = [];

    private static bool IsChainRunning => TutorialsManager.Instance is { Running: true };

    /// <summary>Lets panels open during a tutorial chain, by the names of their types.</summary>
    public void AddTutorialPanels(params string[] names)
    {
        foreach (var name in names)
            if (!m_panelTutorials.Contains(name)) m_panelTutorials.Add(name);
    }

    public void RemoveTutorialPanels(params string[] names)
    {
        foreach (var name in names) m_panelTutorials.Remove(name);
    }

    /// <summary>Null when a running tutorial chain refuses the panel. A refused panel of the queue keeps its place there.</summary>
    public override T? PushPanelToTop<T>(T? pPanel, bool hidePusher = false) where T : class
    {
        if (pPanel == null) return null;
        return !IsChainRunning || m_panelTutorials.Contains(pPanel.GetType().Name) ? base.PushPanelToTop(pPanel, hidePusher) : null;
    }
}
