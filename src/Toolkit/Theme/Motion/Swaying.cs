namespace Toolkit;

/// <summary>Rocks gently about its pivot, as somebody does who is in a good mood.</summary>
public sealed class Swaying : Component
{
    private const float Period = 2.6f;

    public float Degrees { get; set; } = 3;

    protected override void OnFrame() => Transform.LocalAngle = Degrees * MathF.Sin(Time.UnscaledNow / Period * MathF.Tau);
}
