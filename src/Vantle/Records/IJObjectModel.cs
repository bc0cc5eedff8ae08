namespace Vantle.Data.JObject;

/// <summary>The calls that a collection makes on each of its models. Times are Unix seconds in UTC.</summary>
public interface IJObjectModel
{
    string Key { get; }
    JObjectData Data { get; }

    /// <summary>Called when all models are loaded and injected, and again after an import.</summary>
    /// <param name="utcNowTimestamp">Now.</param>
    /// <param name="offlineSeconds">Since the player was last seen; 0 at the first start.</param>
    void OnPostLoad(int utcNowTimestamp, int offlineSeconds);
    void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds);
    void OnUpdate(float deltaTime);
    /// <summary>Called before the records are written.</summary>
    void OnPreSave(int utcNowTimestamp);
    void OnRemoteConfigFetched();
}
