namespace Engine;

public static class ParticlesExtensions
{
    public static void Play(this IParticles effect) => effect.Cloud.Play();
    public static void Stop(this IParticles effect) => effect.Cloud.Stop();
    public static void Clear(this IParticles effect) => effect.Cloud.Clear();

    /// <summary>Starts all effects of an object and its children anew.</summary>
    public static void PlayEffects(this SceneObject o)
    {
        foreach (var effect in o.GetAllInChildren<IParticles>())
        {
            effect.Clear();
            effect.Play();
        }
    }

    /// <summary>Lets the live particles of an object and its children finish.</summary>
    public static void StopEffects(this SceneObject o)
    {
        foreach (var effect in o.GetAllInChildren<IParticles>(includeInactive: true)) effect.Stop();
    }
}
