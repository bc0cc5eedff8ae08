using System.Globalization;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

[Flags]
public enum JsonOptions
{
    None = 0,
    Indented = 1,
    /// <summary>Null members are left out.</summary>
    NoNulls = 2,
    /// <summary>Members that equal their type's default are left out.</summary>
    NoDefaults = 4,
    /// <summary>A member that leads back to an object being written is left out; otherwise it is an error.</summary>
    SkipLoops = 8,
}

/// <summary>
/// The JSON of remote values, exports and server records: fields and properties, maps as objects, nulls written,
/// enumerations as numbers; <c>[JsonIgnore]</c> leaves a member out. Missing and null members keep their values, and a null in a
/// list of records is left out. A list takes the place of the one that a constructor made, unless its member says
/// <c>[JsonProperty(ObjectCreationHandling = ObjectCreationHandling.Reuse)]</c>: then it is added to that one.
/// </summary>
public static class GeneralJson
{
    public static string Write(object? value, JsonOptions options = JsonOptions.None)
    {
        var text = new StringWriter(CultureInfo.InvariantCulture) { NewLine = "\n" };
        using (var writer = new JsonTextWriter(text)) Serializer(options).Serialize(writer, value);
        return text.ToString();
    }

    /// <summary>Null for the literal null. Throws <see cref="JsonException"/> for bad text.</summary>
    public static T? Read<T>(string json, JsonOptions options = JsonOptions.None)
    {
        using var reader = new JsonTextReader(new StringReader(json));
        if (!reader.Read()) throw new JsonReaderException("There is no JSON in an empty text");
        var serializer = Serializer(options | JsonOptions.NoNulls);
        serializer.Converters.Add(RecordListReader.Replacing);
        serializer.Converters.Add(WholeNumberReader.Instance);
        var value = serializer.Deserialize<T>(reader);
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment) throw new JsonReaderException("More text follows the JSON");
        return value;
    }

    /// <summary>False for null, and false with a warning for bad text.</summary>
    public static bool TryRead<T>(string? json, [NotNullWhen(true)] out T? value)
    {
        value = default;
        if (string.IsNullOrWhiteSpace(json)) return false;
        try
        {
            value = Read<T>(json);
            return value != null;
        }
        catch (JsonException error)
        {
            Log.Warning($"Unreadable {typeof(T).Name}: {error.Message}");
            return false;
        }
    }

    /// <summary>The text as a tree, for members whose form is not known beforehand.</summary>
    public static JToken Parse(string json) => Read<JToken>(json) ?? JValue.CreateNull();

    // Texts that look like dates stay as they are, and no text can choose the types that are made from it.
    private static JsonSerializer Serializer(JsonOptions options) => JsonSerializer.Create(new()
    {
        Formatting = options.HasFlag(JsonOptions.Indented) ? Formatting.Indented : Formatting.None,
        NullValueHandling = options.HasFlag(JsonOptions.NoNulls) ? NullValueHandling.Ignore : NullValueHandling.Include,
        DefaultValueHandling = options.HasFlag(JsonOptions.NoDefaults) ? DefaultValueHandling.Ignore : DefaultValueHandling.Include,
        ReferenceLoopHandling = options.HasFlag(JsonOptions.SkipLoops) ? ReferenceLoopHandling.Ignore : ReferenceLoopHandling.Error,
        ContractResolver = RecordContracts.Instance,
        DateParseHandling = DateParseHandling.None,
        MetadataPropertyHandling = MetadataPropertyHandling.Ignore,
    });
}

/// <summary>Reads a whole number also where it is written as 500.0, as some servers do.</summary>
internal sealed class WholeNumberReader : JsonConverter
{
    public static readonly WholeNumberReader Instance = new();

    public override bool CanWrite => false;
    public override bool CanConvert(Type type) => type == typeof(int) || type == typeof(long);

    public override object? ReadJson(JsonReader reader, Type type, object? present, JsonSerializer serializer)
    {
        try
        {
            return reader.TokenType switch
            {
                JsonToken.Null => present ?? throw new FormatException(),
                JsonToken.Integer or JsonToken.String => Convert.ChangeType(reader.Value!, type, CultureInfo.InvariantCulture),
                JsonToken.Float when Convert.ToDouble(reader.Value) is var number && number == Math.Floor(number) =>
                    Convert.ChangeType(number, type, CultureInfo.InvariantCulture),
                _ => throw new FormatException(),
            };
        }
        // A number of more than 19 digits cannot even be cast.
        catch (Exception error) when (error is FormatException or OverflowException or InvalidCastException)
        {
            throw new JsonSerializationException($"{reader.Path} is no whole number: {reader.Value}", error);
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
