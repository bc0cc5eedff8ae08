using System.Reflection;

namespace Vantle.UI;

// Static requests to a root of exactly the given type. When no such root is active, they do nothing and return null.
public partial class PanelRoot
{
    /// <summary>
    /// Opens the panel in the root's first field of that type. A root that holds none takes the template that is registered among
    /// the assets under the type's name.
    /// </summary>
    public static T? PushInternalPanel<T>(Type root, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        PushInternalPanel<T>(root, typeof(T), pPushMode, pKeepCurrentAndReplace);

    /// <summary>The same for a panel type that is known only at run time. Null when the panel is no <typeparamref name="T"/>.</summary>
    public static T? PushInternalPanel<T>(Type root, Type pPanel, PushMode pPushMode = PushMode.OnTop, bool pKeepCurrentAndReplace = false)
        where T : PanelController =>
        Ask<T>(new PushPanelEvent(root, pPanel, pPushMode, pKeepCurrentAndReplace));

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
        RequestPanel<T>(root, typeof(T), value);

    /// <summary>The same for a panel type that is known only at run time.</summary>
    public static T? RequestPanel<T>(Type root, Type panel, object? value) where T : PanelController =>
        Ask<T>(new RequestPanelEvent(root, panel, value));

    /// <summary>The root's answer to <see cref="RequestPanel{T}"/>; null by default.</summary>
    protected virtual PanelController? OnReceivedPanelRequest(string panelTypeFullName, object? value) => null;

    /// <summary>
    /// The template that is registered under the type's full name or, if it is of that type, under its short name. Null when there
    /// is none. Of two panels with one short name, register at least one under its full name.
    /// </summary>
    protected static PanelController? FindTemplate(Type panelType) =>
        (Assets.Load<PanelController>(panelType.FullName!) ?? Assets.Load<PanelController>(panelType.Name)) is { } template
        && panelType.IsInstanceOfType(template) ? template : null;

    private PanelController? FindPanel(Type panelType)
    {
        const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var type = GetType(); type != typeof(PanelRoot); type = type.BaseType!)
            if (type.GetFields(Own).FirstOrDefault(f => f.FieldType == panelType) is { } field)
                return field.GetValue(this) as PanelController ?? FindTemplate(panelType);
        return FindTemplate(panelType);
    }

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
        if ((e.panel ?? FindPanel(e.panelType)) is not { } panel)
        {
            Log.Error($"Property or field of type {e.panelType.FullName} not found in {GetType().Name}.");
            return;
        }
        e.answer = e.pushMode switch
        {
            PushMode.OnTop => PushPanelToTop(panel),
            PushMode.Replacement => PushPanel(panel, e.keepCurrentAndReplace),
            PushMode.Queued => AddPanelToQueue(panel),
            _ => null,
        };
    }
}
