namespace Runtime.Gameplay.Manager;

/// <summary>One of the seven managers that the director leads through each level.</summary>
public abstract class BaseManager : Component
{
    /// <summary>Cancelled when the running level is taken down.</summary>
    protected CancellationToken GameFlowCancellationToken { get; private set; }

    /// <summary>Called once in a scene, before its first level.</summary>
    public virtual void Initialize(CancellationToken cancellationToken) => GameFlowCancellationToken = cancellationToken;
    /// <summary>Called before every later level of the scene.</summary>
    public virtual void ReinitializeByLevelLoad(CancellationToken cancellationToken) => GameFlowCancellationToken = cancellationToken;
    public virtual void HandleLevelStarted() { }
    public virtual void HandleLevelContinued() { }
    public virtual void HandleLevelDisposed() { }
    public virtual void HandleItemCompleted(GoodsItem item) { }
}
