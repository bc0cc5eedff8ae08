namespace Orlexia.Shared;

/// <summary>Settings that the game may give a module in the place of its own.</summary>
public interface IOptionalExternalConfigProvider<TSelf, TConfig, TDefaultProvider>
    where TSelf : class, IOptionalExternalConfigProvider<TSelf, TConfig, TDefaultProvider>
    where TConfig : new()
    where TDefaultProvider : class, IDefaultConfigProvider<TConfig>
{
    TConfig ExternalConfig { get; }

    /// <summary>The game's, else the module's, else empty ones.</summary>
    static TConfig Config
    {
        get
        {
            if (IOptionalService<TSelf>.TryGet(out var external)) return external.ExternalConfig;
            if (IOptionalService<TDefaultProvider>.TryGet(out var shipped)) return shipped.Config;
            Log.Error($"No provider found for type {typeof(TConfig).Name}, consider adding a default provider");
            return new();
        }
    }
}
