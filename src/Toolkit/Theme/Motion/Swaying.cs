namespace Toolkit;

/// <summary>Rocks gently about its pivot.</summary>
public sealed class Swaying : Component
{
    public float Degrees { get; set; } = 3;
    /// <summary>Seconds for one swing there and back.</summary>
    public float Period { get; set; } = 2.6f;
    /// <summary>Seconds by which it follows others of the same period.</summary>
    public float Lag { get; set; }

    protected override void OnFrame() => Transform.LocalAngle = Degrees * (float)Math.Sin((Time.UnscaledNow - Lag) / Period * MathF.Tau);
}
