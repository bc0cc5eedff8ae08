using Newtonsoft.Json;

namespace Pexa;

/// <summary>One value that outlives the program, kept as JSON text under its key.</summary>
public sealed class PexaPrefs<T>(string key, T defaultValue)
{
    private readonly string _defaultValue = GeneralJson.Write(defaultValue);
    // Good for as long as the store holds the same text, whoever writes to it.
    private (string? Text, T Value) _cache;
    private Action<T>? _onValueChange;

    /// <summary>While nothing is stored, every read gives a new copy of the default.</summary>
    public T Value
    {
        get
        {
            if (!HasKey()) return NewDefault();
            var text = Preferences.GetText(key);
            if (text != _cache.Text) _cache = (text, Deserialize(text));
            return _cache.Value;
        }
        set
        {
            Preferences.Set(key, GeneralJson.Write(value));
            _cache = default; // it may hold the same text with an object that was changed since
            _onValueChange?.Invoke(value);
        }
    }

    public bool HasKey() => Preferences.Has(key);
    /// <summary>Removes the stored value and notifies nobody.</summary>
    public void Delete() => Preferences.Delete(key);

    /// <summary>Subscribes to every write through this object, also of an unchanged value.</summary>
    public void RegisterOnValueChange(Action<T> action) => _onValueChange += action;
    public void UnregisterOnValueChange(Action<T> action) => _onValueChange -= action;

    private T Deserialize(string text)
    {
        try { return GeneralJson.Read<T>(text) ?? NewDefault(); }
        catch (JsonException)
        {
            Log.Info($"Failed to deserialize Preferences key '{key}' to type '{typeof(T).Name}'. Using default value.");
            return NewDefault();
        }
    }

    private T NewDefault() => GeneralJson.Read<T>(_defaultValue)!;
}
