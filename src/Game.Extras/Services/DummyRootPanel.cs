namespace LiveOps;

/// <summary>A panel root that holds the panels placed under it and answers no request for another.</summary>
public sealed class DummyRootPanel : PanelRoot
{
    protected override PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) => null;
}
