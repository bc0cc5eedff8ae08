namespace Orlexia.Shared;

/// <summary>The host's clock: server time where it is known, plus a tester's offset.</summary>
public interface IExternalTimeProvider
{
    /// <summary>Unix seconds.</summary>
    long UtcNow { get; }
    long LocalNow { get; }
    DateTime UtcNowDateTime { get; }
    DateTime LocalNowDateTime { get; }
    void RegisterOnCheatTimeChanged(Action callback);
}
