namespace Runtime.Manager.Pool;

/// <summary>
/// An effect that goes back to its pool after a fixed time, or after the longest life of a particle. Those born late are cut off.
/// </summary>
public sealed class AutoReturnPool : ReturnPool
{
    public float returnDelayTime { get; set; }
    public bool isReturnByParticleTime { get; set; }

    public override float ReturnDelayTime => isReturnByParticleTime
        ? Owner.GetAllInChildren<IParticles>(includeInactive: true).Select(LongestLife).DefaultIfEmpty().Max()
        : returnDelayTime;

    private static float LongestLife(IParticles effect) => effect.Cloud.Style.Life.Max / effect.Cloud.Speed;
}
