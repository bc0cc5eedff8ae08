namespace Vantle.Service;

/// <summary>A value that ships with the game and may be replaced by a remote one.</summary>
public sealed class ABConfig<T>(T initialValue)
{
    /// <summary>False keeps the shipped value, whatever the service says.</summary>
    public bool allowFetching = true;
    public T value = initialValue;

    public void FetchValue(string key)
    {
        if (!allowFetching) return;
        Debug.Log(key);
        value = RFirebaseRemote.GetGenericValue(key, value);
    }

    public static implicit operator T(ABConfig<T> config) => config.value;
}
