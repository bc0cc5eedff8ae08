namespace Engine;

/// <summary>One live particle. Its position is in picture units from the emitter, with y up.</summary>
public struct Particle
{
    public Vector2 Position, Velocity;
    public Color Color;
    internal float Age, Life, Size, Angle, Spin, Flutter, Phase;
    internal int Art;
}
