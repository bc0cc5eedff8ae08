namespace tovik_sdk.Scripts.Optimization.PoolingSystem;

/// <summary>The pools of the <see cref="ObjectPooler"/>. The first is for the world, all others for the interface.</summary>
public enum PoolingType : byte { Separator }
