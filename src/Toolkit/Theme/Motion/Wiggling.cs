namespace Toolkit;

/// <summary>Shakes briefly now and then, as something does that wants to be opened.</summary>
public sealed class Wiggling : Component
{
    private const float Seconds = .5f, Swings = 3;

    public float Degrees { get; set; } = 5;
    /// <summary>Seconds from one shake to the next.</summary>
    public float Period { get; set; } = 1.5f;

    protected override void OnFrame()
    {
        var share = (float)(Time.UnscaledNow % Period) / Seconds;
        Transform.LocalAngle = share < 1 ? Degrees * MathF.Sin(share * Swings * MathF.Tau) * MathF.Sin(share * MathF.PI) : 0;
    }

    protected override void OnDisabled() => Transform.LocalAngle = 0;
}
