namespace Vantle.Data.JObject;

/// <summary>What a collection tells each of its models. Times are Unix seconds in UTC.</summary>
public interface IJObjectModel
{
    string Key { get; }
    JObjectData Data { get; }

    /// <summary>All models are loaded and know each other. Comes again after saved data was imported.</summary>
    /// <param name="utcNowTimestamp">Now.</param>
    /// <param name="offlineSeconds">Since the player was last seen; 0 at the first start.</param>
    void OnPostLoad(int utcNowTimestamp, int offlineSeconds);
    void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds);
    void OnUpdate(float deltaTime);
    /// <summary>The records are about to be written.</summary>
    void OnPreSave(int utcNowTimestamp);
    void OnRemoteConfigFetched();
}
