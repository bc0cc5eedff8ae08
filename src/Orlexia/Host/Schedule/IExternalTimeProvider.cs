namespace Orlexia.Shared;

/// <summary>The game's clock, which servers and developers may set.</summary>
public interface IExternalTimeProvider
{
    /// <summary>Unix seconds.</summary>
    long UtcNow { get; }
    long LocalNow { get; }
    DateTime UtcNowDateTime { get; }
    DateTime LocalNowDateTime { get; }
    void RegisterOnCheatTimeChanged(Action callback);
}
