namespace Vantle.Service;

/// <summary>A value that ships with the game and may be replaced by a remote one.</summary>
public sealed class ABConfig<T>(T initialValue)
{
    /// <summary>False keeps the shipped value, whatever the service says.</summary>
    public bool allowFetching = true;
    public T value = initialValue;

    public ABConfig() : this(default!) { }

    /// <summary>A text that does not parse is logged and leaves the empty value.</summary>
    public void Import(string json)
    {
        value = default!;
        try { value = GeneralJson.Read<T>(json)!; }
        catch (Exception error) { Debug.LogError("[ABConfig] Import failed: " + error.Message); }
    }

    public string Export() => JsonHelper.ToMinimalJson(value);
    public override string ToString() => $"Enabled: {allowFetching}, Value: {value}";

    public void FetchValue(string key)
    {
        if (!allowFetching) return;
        Debug.Log("Remote value of " + key);
        value = RFirebaseRemote.GetGenericValue(key, value);
    }

    public static implicit operator T(ABConfig<T> config) => config.value;
}
