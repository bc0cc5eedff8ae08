namespace Engine;

/// <summary>What both kinds of particle effects have: one for the world, one for canvases.</summary>
public interface IParticles
{
    ParticleCloud Cloud { get; }
}
