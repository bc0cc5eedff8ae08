namespace Toolkit;

/// <summary>Floats up and down about its place. Others may move it meanwhile.</summary>
public sealed class Bobbing : Component, INeedsRect
{
    public const float UsualPeriod = 1.6f;
    private float _lift;

    public float Height { get; set; } = 6;
    public float Period { get; set; } = UsualPeriod;
    /// <summary>Seconds by which it follows others of the same period.</summary>
    public float Lag { get; set; }

    protected override void OnFrame()
    {
        var lift = Height * (float)Math.Sin((Time.UnscaledNow - Lag) / Period * MathF.Tau);
        Rect.AnchoredPosition += new Vector2(0, lift - _lift);
        _lift = lift;
    }
}
