namespace Vantle.Service;

/// <summary>The outside service for values that change without a new version of the game. It keeps what it once activated.</summary>
public interface IRemoteValueService
{
    /// <summary>Asks for fresh values; false when there is no answer.</summary>
    Task<bool> FetchAsync();
    /// <summary>Why the last fetch gave false.</summary>
    FetchStatus LastFailure => FetchStatus.Error;
    /// <summary>When a throttled service answers again.</summary>
    DateTime ThrottledEndTime => default;
    /// <summary>
    /// Called when the game has read the fetched values: <see cref="Find"/> must give them as soon as <see cref="FetchAsync"/> has ended.
    /// </summary>
    Task ActivateAsync();
    /// <summary>The value's text; null for a key that the service does not know.</summary>
    string? Find(string key);
    IEnumerable<string> Keys { get; }
}

/// <summary>How a request for remote values ended.</summary>
public enum FetchStatus { Success, Pending, Throttled, Invalid, Error }
