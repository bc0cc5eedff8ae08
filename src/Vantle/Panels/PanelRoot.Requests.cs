namespace Vantle.UI;

// Static requests to a root of exactly the given type. When no such root is active, they do nothing and return null.
public partial class PanelRoot
{
    /// <summary>Opens the panel that is registered among the assets under its type's name.</summary>
    public static T? PushInternalPanel<T>(Type root, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        Ask<T>(new PushPanelEvent(root, typeof(T), pPushMode, pKeepCurrentAndReplace));

    /// <summary>Opens a panel of the scene, or the copy of a template.</summary>
    /// <param name="root">Where to.</param>
    /// <param name="pPanel">The panel or its template.</param>
    /// <param name="pPushMode">How it takes its place.</param>
    /// <param name="pKeepCurrentAndReplace">A replaced panel comes back when this one closes.</param>
    /// <returns>The panel that shows or waits, ready to be filled.</returns>
    public static T? PushOuterPanel<T>(Type root, T pPanel, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        Ask<T>(new PushPanelEvent(root, typeof(T), pPushMode, pKeepCurrentAndReplace) { panel = pPanel });

    /// <summary>Leaves it to the root which panel answers <paramref name="value"/>, and whether it opens.</summary>
    public static T? RequestPanel<T>(Type root, object? value) where T : PanelController =>
        Ask<T>(new RequestPanelEvent(root, typeof(T), value));

    /// <summary>The root's answer to <see cref="RequestPanel{T}"/>; null by default.</summary>
    protected virtual PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) => null;

    /// <summary>
    /// The template that is registered under the type's full name or, if it is of that type, under its short name. Null when there
    /// is none. Of two panels with one short name, register at least one under its full name.
    /// </summary>
    protected static PanelController? FindTemplate(Type panelType) =>
        (Assets.Load<PanelController>(panelType.FullName!) ?? Assets.Load<PanelController>(panelType.Name)) is { } template
        && panelType.IsInstanceOfType(template) ? template : null;

    private static T? Ask<T>(PanelEvent e) where T : PanelController
    {
        EventDispatcher.Raise(e);
        return e.answer as T;
    }

    private void OnRequestPanel(RequestPanelEvent e)
    {
        if (e.rootType == GetType()) e.answer = OnReceivedPanelRequest(e.panelType.FullName!, e.value);
    }

    private void OnPushPanel(PushPanelEvent e)
    {
        if (e.rootType != GetType()) return;
        if ((e.panel ?? FindTemplate(e.panelType)) is not { } panel)
        {
            Log.Error($"Property or field of type {e.panelType.FullName} not found in {GetType().Name}.");
            return;
        }
        e.answer = e.pushMode switch
        {
            PushMode.Replacement => PushPanel(panel, e.keepCurrentAndReplace),
            PushMode.Queued => AddPanelToQueue(panel),
            _ => PushPanelToTop(panel),
        };
    }
}
