/*
 * Enabled constraints enter a shared list, which ApplyAll walks to place each object at the mean
 * of its sources plus Offset. Disabling takes them out again.
 */
namespace Engine;

/// <summary>Keeps its object at the average position of other objects, those on canvases included.</summary>
public sealed class PositionConstraint : Component
{
    private readonly List<Transform> _sources = [];

    public bool IsOn { get; set; } = true;
    public Vector3 Offset { get; set; }

    public void AddSource(Transform source) => _sources.Add(source);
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
        var count = 0;
        foreach (var source in _sources)
        {
            // Destroyed sources stay in the list but count neither in the sum nor in the divisor.
            if (source.Owner.IsDestroyed) continue;
            sum += WorldPoint.Of(source);
            count++;
        }
        // Sources at x 2 and 6 with an offset of 1 give 5. Without a living source the object
        // stays where it is.
        if (count > 0) Transform.Position = sum / count + Offset;
    }
}
