namespace Vantle.Service;

/// <summary>What became of a paid transaction that was handed to the purchase handler.</summary>
public enum IapGrantResult
{
    Granted,
    AlreadyGranted,
    /// <summary>The saved game is not loaded yet.</summary>
    NotReady,
    /// <summary>Nothing was given, but the order is saved and will be tried again at the next start.</summary>
    TransientError,
    UnknownProduct,
}
