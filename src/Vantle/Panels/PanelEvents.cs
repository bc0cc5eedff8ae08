namespace Vantle.UI;

/// <summary>A request to the panel root of one type, which writes its answer into the event.</summary>
internal abstract record PanelEvent(Type rootType, Type panelType) : BaseEvent
{
    public PanelController? answer { get; set; }
}

/// <summary>Asks a root to open a panel: the given one, or else the one it knows by its type.</summary>
internal sealed record PushPanelEvent(Type rootType, Type panelType, PanelStack.PushMode pushMode, bool keepCurrentAndReplace)
    : PanelEvent(rootType, panelType)
{
    public PanelController? panel { get; init; }
}

/// <summary>Asks a root for the panel that belongs to a value.</summary>
internal sealed record RequestPanelEvent(Type rootType, Type panelType, object? value) : PanelEvent(rootType, panelType);
