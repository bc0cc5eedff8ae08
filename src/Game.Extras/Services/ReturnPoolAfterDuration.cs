namespace Runtime.Manager.Pool;

/// <summary>Goes back to its pool after a fixed time.</summary>
public sealed class ReturnPoolAfterDuration : ReturnPool
{
    public float duration { get; set; } = 1;
    public override float ReturnDelayTime => duration;
}
