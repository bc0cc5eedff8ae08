namespace LiveOps;

/// <summary>Spins its object at a constant rate, in game time.</summary>
public sealed class Rotate2D : Component
{
    /// <summary>Degrees per second.</summary>
    public float rotationSpeed { get; set; } = 100;
    public bool reversed { get; set; }

    protected override void OnFrame() => Transform.LocalAngle += (reversed ? -rotationSpeed : rotationSpeed) * Time.Delta;
}
