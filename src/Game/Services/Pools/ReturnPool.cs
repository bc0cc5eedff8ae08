using System.Collections;

namespace Runtime.Manager.Pool;

/// <summary>Takes a lent object back to its pool after a while. An object that went back earlier forgets its time.</summary>
public abstract class ReturnPool : Component
{
    /// <summary>Seconds of game time from the moment it is switched on.</summary>
    public abstract float ReturnDelayTime { get; }

    protected override void OnEnabled() => StartRoutine(ReturnLater());
    protected virtual void InvokeReturnPool() => PoolManager.Instance.Return(Owner);

    private IEnumerator ReturnLater()
    {
        yield return Pause.Seconds(ReturnDelayTime);
        InvokeReturnPool();
    }
}
