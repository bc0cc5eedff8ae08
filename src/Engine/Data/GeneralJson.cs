using Newtonsoft.Json;

namespace Engine;

/// <summary>
/// The JSON of remote values, exports and server records: fields and properties, maps as objects, nulls written,
/// enumerations as numbers. Reading fills lists that a constructor made; missing members keep their values.
/// </summary>
public static class GeneralJson
{
    public static string Write(object? value, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None);

    /// <summary>None for the literal null; raises <see cref="JsonException"/> for bad text.</summary>
    public static T? Read<T>(string json) => JsonConvert.DeserializeObject<T>(json);

    public static bool TryRead<T>(string? json, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (string.IsNullOrWhiteSpace(json)) return false;
        try { value = Read<T>(json); }
        catch (JsonException error) { Log.Warning("Unreadable JSON: " + error.Message); }
        return value != null;
    }
}
