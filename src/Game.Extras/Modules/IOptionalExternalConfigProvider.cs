namespace Orlexia.Shared;

/// <summary>Provides a configuration with which the host replaces a module's default.</summary>
public interface IOptionalExternalConfigProvider<TSelf, TConfig, TDefaultProvider>
    where TSelf : class, IOptionalExternalConfigProvider<TSelf, TConfig, TDefaultProvider>
    where TConfig : new()
    where TDefaultProvider : class, IDefaultConfigProvider<TConfig>
{
    TConfig ExternalConfig { get; }

    /// <summary>The host's configuration, else the default one, else an empty one with an error in the log.</summary>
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
