namespace Runtime;

/// <summary>Draws pieces of the board on the tutorial layer, above the shade, and puts them back as they were.</summary>
internal sealed class RaisedSprites
{
    private readonly Dictionary<SceneObject, Raised> _raised = [];

    /// <summary>A null layer means that the group was added here.</summary>
    private readonly record struct Raised(SortingGroup Group, string? Layer, int Order);

    public void Raise(SceneObject target, int order)
    {
        if (!_raised.TryGetValue(target, out var raised))
        {
            var own = target.Get<SortingGroup>();
            _raised[target] = raised = new(target.GetOrAdd<SortingGroup>(), own?.SortingLayer, own?.SortingOrder ?? 0);
        }
        raised.Group.SortingLayer = Constant.SORTING_LAYER_TUTORIAL;
        raised.Group.SortingOrder = order;
    }

    public void Lower(SceneObject target)
    {
        if (!_raised.Remove(target, out var raised) || !raised.Group.IsAlive()) return;
        if (raised.Layer == null) raised.Group.Destroy();
        else
        {
            raised.Group.SortingLayer = raised.Layer;
            raised.Group.SortingOrder = raised.Order;
        }
    }

    public void LowerAll()
    {
        foreach (var target in _raised.Keys.ToArray()) Lower(target);
    }
}
