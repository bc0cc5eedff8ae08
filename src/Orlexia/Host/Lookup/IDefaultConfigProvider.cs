namespace Orlexia.Shared;

/// <summary>The settings that a module ships with.</summary>
public interface IDefaultConfigProvider<out TConfig>
{
    TConfig Config { get; }
}
