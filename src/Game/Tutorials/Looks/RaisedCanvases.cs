namespace Runtime;

/// <summary>Draws interface objects above a dimmer, where they also take taps, and puts them back as they were.</summary>
internal sealed class RaisedCanvases
{
    private readonly Dictionary<Canvas, (bool Overrides, int Order)> _before = [];

    public void Raise(SceneObject target, int order)
    {
        var canvas = target.GetOrAdd<Canvas>();
        _before.TryAdd(canvas, (canvas.OverrideSorting, canvas.SortingOrder));
        canvas.OverrideSorting = true;
        canvas.SortingOrder = order;
    }

    public void LowerAll() => Lower(static _ => true);

    /// <summary>Lowers what lies in popups, for another popup may open over them.</summary>
    public void LowerInPopups() => Lower(static canvas => canvas.Owner.GetInParents<PanelController>() != null);

    /// <summary>Added canvases stay: a nested canvas that does not override the order has no effect.</summary>
    private void Lower(Func<Canvas, bool> isMeant)
    {
        foreach (var (canvas, before) in _before.Where(raised => isMeant(raised.Key)).ToArray())
        {
            canvas.OverrideSorting = before.Overrides;
            canvas.SortingOrder = before.Order;
            _before.Remove(canvas);
        }
    }
}
