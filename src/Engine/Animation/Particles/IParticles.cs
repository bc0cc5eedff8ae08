namespace Engine;

/// <summary>A particle effect, in the world or on a canvas.</summary>
public interface IParticles
{
    ParticleCloud Cloud { get; }

    /// <summary>A world position in the units of the cloud's particles.</summary>
    Vector2 ToCloud(Vector3 world);
}
