/*
 * Converts one JSON token to int or long by its token type, and turns a refused format or range
 * into a JsonSerializationException that names the path.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Engine;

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
            // Null keeps the present value and fails if there is none. Quoted digits are parsed
            // independently of the system's language. 500.0 equals its floor and becomes 500,
            // while 500.5 falls through to the last case.
            return reader.TokenType switch
            {
                JsonToken.Null => present ?? throw new FormatException(),
                JsonToken.Integer or JsonToken.String => Convert.ChangeType(reader.Value!, type, CultureInfo.InvariantCulture),
                JsonToken.Float when Convert.ToDouble(reader.Value) is var number && number == Math.Floor(number) =>
                    Convert.ChangeType(number, type, CultureInfo.InvariantCulture),
                _ => throw new FormatException(),
            };
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            // Covers the refusals above as well as numbers beyond the type's range, such as
            // 3000000000 for an int.
            throw new JsonSerializationException($"{reader.Path} is no whole number: {reader.Value}", error);
        }
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
