namespace Engine;

/// <summary>A tappable box in the world that moves, turns and scales with its object.</summary>
public sealed class BoxCollider : Component
{
    internal static readonly List<BoxCollider> Active = [];

    public Vector2 Size { get; set; } = Vector2.One;
    private Area LocalArea => new(-Size.X / 2, -Size.Y / 2, Size.X, Size.Y);

    protected internal override void OnEnabled() => Active.Add(this);
    protected internal override void OnDisabled() => Active.Remove(this);

    public bool Contains(Vector2 world) => HitTest.ToLocal(Transform, world, out var local) && LocalArea.Contains(local);
}
