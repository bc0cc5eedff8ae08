namespace Engine;

/// <summary>How a new particle takes its colour from <see cref="ParticleStyle.Colors"/>.</summary>
public enum ColorPick
{
    OneOf,
    /// <summary>A random blend of two colours.</summary>
    Between,
    /// <summary>A random point of a gradient through any number of evenly spaced colours.</summary>
    Gradient,
}
