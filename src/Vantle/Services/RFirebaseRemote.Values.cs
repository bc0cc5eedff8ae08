using System.Globalization;

namespace Vantle.Service;

// Typed reads. Each takes the shipped value, and returns that for an unknown key or a text that does not parse.
public static partial class RFirebaseRemote
{
    private static readonly PerRun<Dictionary<string, string>> m_CacheStringValues = new(() => []);

    public static double GetNumberValue(object pKey, double shipped = 0) => GetGenericValue(pKey, shipped);
    public static string GetStringValue(object pKey, string shipped = "") => GetGenericValue(pKey, shipped);
    public static bool GetBoolValue(object pKey, bool shipped = false) => GetGenericValue(pKey, shipped);

    /// <summary>A text, a flag, a number, or a record in general JSON.</summary>
    public static T GetGenericValue<T>(object pKey, T shipped = default!) => Read(pKey, shipped, GetReturnValue<T>);

    /// <summary>A record in the JSON of sheets and saved records.</summary>
    public static T GetObjectValue<T>(object pKey, T shipped = default!) where T : new() => Read(pKey, shipped, FieldJson.Read<T>);

    private static T Read<T>(object pKey, T shipped, Func<string, T?> parse)
    {
        var key = pKey.ToString()!;
        if (TextOf(key) is not { } text) return shipped;
        if (text.Length == 0 && typeof(T) != typeof(string))
        {
            Debug.LogWarning("Serialized value is null or empty.");
            return shipped;
        }
        try
        {
            if (parse(text) is not { } value) return shipped;
            if (m_ReadsLastRun.Value) return value;
            m_CacheStringValues.Value[key] = text;
            if (!m_BackUpValues.Value.ContainsKey(key)) BackUp(key, value is bool ? value : IsNumber<T>() ? ParseNumber(text) : text);
            return value;
        }
        catch (Exception error) // a record's own setters may refuse a value too
        {
            // Logged whatever the log switch says: whoever set the value must learn that it is wrong.
            Log.Error($"Failed to deserialize JSON to type {typeof(T).Name}: {error.Message} (remote value {key})");
            return shipped;
        }
    }

    private static string? TextOf(string key) => m_ReadsLastRun.Value
        ? LastRunValues.GetValueOrDefault(key)
        : m_CacheStringValues.Value.GetValueOrDefault(key) ?? Service?.Find(key) ?? DefaultData.GetValueOrDefault(key);

    private static T? GetReturnValue<T>(string serializedValue)
    {
        if (typeof(T) == typeof(string)) return (T)(object)serializedValue;
        if (typeof(T) == typeof(bool))
            return (T)(object)(serializedValue == "1" || (serializedValue != "0" && bool.Parse(serializedValue)));
        if (IsNumber<T>()) return (T)Convert.ChangeType(ParseNumber(serializedValue), typeof(T)); // halves go to the even number
        return GeneralJson.Read<T>(serializedValue);
    }

    private static bool IsNumber<T>() => !typeof(T).IsEnum && Type.GetTypeCode(typeof(T)) is >= TypeCode.SByte and <= TypeCode.Decimal;

    /// <summary>Strict, for "1,5" must not become fifteen.</summary>
    private static double ParseNumber(string text) =>
        double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) is var number && double.IsFinite(number)
            ? number
            : throw new FormatException($"{text} is no finite number");
}
