namespace tovik_sdk.Scripts.Optimization.PoolingSystem;

/// <summary>A pooled component that prepares itself each time it is taken.</summary>
public interface IPoolableObject
{
    void OnGetFromPool();
}
