using Newtonsoft.Json;

namespace Orlexia.Shared;

/// <summary>One value in the preferences store, kept as JSON, with a read cache.</summary>
public sealed class KPrefs<T>
{
    private readonly string key;
    private readonly string defaultValue;
    private bool _initCache;
    private T _cacheValue;
    private Action<T>? _onValueChange;

    public KPrefs(string key, T defaultValue)
    {
        this.key = key;
        this.defaultValue = Serialize(defaultValue);
        _cacheValue = defaultValue;
        KPrefs.OnForceRefresh += () => _initCache = false;
    }

    public string Key => key;
    public object? ValueObj => Value;

    /// <summary>While nothing is stored, every read gives a new copy of the default.</summary>
    public T Value
    {
        get
        {
            if (!HasKey()) return NewDefault();
            if (!_initCache) _cacheValue = Deserialize(Preferences.GetText(key));
            _initCache = true;
            return _cacheValue;
        }
        set
        {
            KPrefs.Write(key, Serialize(value));
            _cacheValue = value;
            _onValueChange?.Invoke(value);
        }
    }

    public string Serialize(T value) => GeneralJson.Write(value);

    /// <summary>An unreadable text is logged and gives the default.</summary>
    public T Deserialize(string serializedValue)
    {
        try
        {
            return GeneralJson.Read<T>(serializedValue) ?? throw new JsonException("It is null");
        }
        catch (JsonException error)
        {
            Log.Error($"[Orlex] The stored text of \"{key}\" cannot be read as {typeof(T).Name}; the default is used. {error.Message}");
            Preferences.HasUntoldDamage = true;
            return NewDefault();
        }
    }

    public bool HasKey() => key.Length > 0 && Preferences.Has(key);
    public void Delete() => Preferences.Delete(key);

    /// <summary>Stores any object in the value's place; the next read loads it. A failure is logged.</summary>
    public void SetData(object data)
    {
        try
        {
            KPrefs.Write(key, GeneralJson.Write(data));
            _initCache = false;
        }
        catch (Exception error)
        {
            Log.Exception(error, key);
        }
    }

    public void RegisterOnValueChange(Action<T> callback) => _onValueChange += callback;
    public void UnregisterOnValueChange(Action<T> callback) => _onValueChange -= callback;

    private T NewDefault() => GeneralJson.Read<T>(defaultValue)!;
}
