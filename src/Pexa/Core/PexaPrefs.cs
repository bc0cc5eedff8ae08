using Newtonsoft.Json;

namespace Pexa;

/// <summary>One value that outlives the program, kept as JSON text under its key.</summary>
public sealed class PexaPrefs<T>(string key, T defaultValue)
{
    public T Value
    {
        get
        {
            if (!Preferences.Has(key)) return defaultValue;
            try { return GeneralJson.Read<T>(Preferences.GetText(key)) ?? defaultValue; }
            catch (JsonException)
            {
                Log.Info($"Failed to deserialize Preferences key '{key}' to type '{typeof(T).Name}'. Using default value.");
                return defaultValue;
            }
        }
        set => Preferences.Set(key, GeneralJson.Write(value));
    }
}
