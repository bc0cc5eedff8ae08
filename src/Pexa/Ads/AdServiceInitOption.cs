namespace Pexa;

/// <summary>What a game may ask for when it starts its ads.</summary>
public sealed class AdServiceInitOption
{
    private Action? _onInitialized;

    /// <summary>Called once, when the mediation has started.</summary>
    public void SetOnInitialized(Action? callback) => _onInitialized = callback;

    public void InvokeInitialized() => Once.Take(ref _onInitialized)?.Invoke();
}
