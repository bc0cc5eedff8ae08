namespace Orlexia.Shared;

/// <summary>Provides a module's default configuration.</summary>
public interface IDefaultConfigProvider<out TConfig>
{
    TConfig Config { get; }
}
