using tovik_sdk.Scripts.Optimization.PoolingSystem;

namespace tovik_sdk.Scripts.ConstantKeyNamespace;

/// <summary>The settings of the <see cref="ObjectPooler"/>.</summary>
public static class ConstantKey
{
    /// <summary>A pool keeps at most this many idle objects.</summary>
    public const int MAX_POOL_SIZE = 155;
    public const int INITIAL_POOL_SIZE = 3;
    public const string GAMEPLAY_POOL_PARENT_TAG = "gameplay_pools";
    public const string UI_POOL_PARENT_TAG = "ui_pools";

    public static readonly int POOL_AMOUNT = Enum.GetValues<PoolingType>().Length;

    private static readonly PerRun<Dictionary<PoolingType, string>> s_keys = new(() => []);

    /// <summary>The asset name of each pool's template. Fill it before the pool is first used.</summary>
    public static Dictionary<PoolingType, string> ADRESSABLE_POOLING_KEY => s_keys.Value;
}
