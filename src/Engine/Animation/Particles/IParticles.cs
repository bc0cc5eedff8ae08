namespace Engine;

/// <summary>A particle effect, in the world or on a canvas.</summary>
public interface IParticles
{
    ParticleCloud Cloud { get; }
}
