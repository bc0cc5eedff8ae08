namespace Engine;

/// <summary>A tappable box in the world that moves, turns and scales with its object.</summary>
public sealed class BoxCollider : Component
{
    internal static readonly List<BoxCollider> Active = [];

    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }
    public Area Bounds => Transform.WorldBounds(LocalArea);
    private Area LocalArea => new(Offset.X - Size.X / 2, Offset.Y - Size.Y / 2, Size.X, Size.Y);

    protected internal override void OnEnabled() => Active.Add(this);
    protected internal override void OnDisabled() => Active.Remove(this);

    public bool Contains(Vector2 world) => HitTest.ToLocal(Transform, world, out var local) && LocalArea.Contains(local);
}
