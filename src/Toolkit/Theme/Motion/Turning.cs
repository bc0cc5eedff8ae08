namespace Toolkit;

/// <summary>Turns slowly and for ever.</summary>
public sealed class Turning : Component
{
    public float DegreesPerSecond { get; set; } = 30;
    protected override void OnFrame() => Transform.LocalAngle -= DegreesPerSecond * Time.UnscaledDelta;
}
