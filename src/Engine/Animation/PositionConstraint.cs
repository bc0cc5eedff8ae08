namespace Engine;

/// <summary>Keeps its object at the weighted average position of other objects, those on canvases included.</summary>
public sealed class PositionConstraint : Component
{
    private readonly List<(Transform Source, float Weight)> _sources = [];

    public bool IsOn { get; set; } = true;
    public Vector3 Offset { get; set; }

    public void AddSource(Transform source, float weight = 1) => _sources.Add((source, weight));
    public void ClearSources() => _sources.Clear();

    protected internal override void OnEnabled() => s_all.Add(this);
    protected internal override void OnDisabled() => s_all.Remove(this);

    private static readonly List<PositionConstraint> s_all = [];

    internal static void ApplyAll()
    {
        foreach (var constraint in s_all) constraint.Apply();
    }

    private void Apply()
    {
        if (!IsOn) return;
        var sum = Vector3.Zero;
        var weights = 0f;
        foreach (var (source, weight) in _sources)
        {
            if (source.Owner.IsDestroyed) continue;
            sum += WorldPoint.Of(source) * weight;
            weights += weight;
        }
        if (weights > 0) Transform.Position = sum / weights + Offset;
    }
}
