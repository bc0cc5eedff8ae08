/*
 * Builds a List<T> or T[] of records from a JSON array, element by element, so that nulls can be
 * dropped on the way. CanConvert chooses the types with the help of ElementOf, and ReadJson relies
 * on that choice when it takes an element type for granted. Each element goes back to the
 * serializer, so its own settings and converters apply to the record.
 */
using System.Collections;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>Reads lists and arrays of records for <see cref="GeneralJson"/>, and leaves out every null in them.</summary>
internal sealed class RecordListReader(bool fills) : JsonConverter
{
    /// <summary>Makes new lists.</summary>
    public static readonly RecordListReader Replacing = new(false);
    /// <summary>Adds to the lists that are there.</summary>
    public static readonly RecordListReader Filling = new(true);

    public override bool CanWrite => false;

    /// <summary>
    /// Lists such as List&lt;int&gt; or List&lt;string&gt; are refused, because their elements
    /// resolve to primitive contracts and not to object contracts.
    /// </summary>
    public override bool CanConvert(Type objectType) => ElementOf(objectType) is { } element && element != typeof(object)
        && RecordContracts.Instance.ResolveContract(element) is JsonObjectContract;

    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null) return existingValue;
        var element = ElementOf(objectType)!;
        if (reader.TokenType != JsonToken.StartArray)
            throw new JsonSerializationException($"'{reader.Path}' must be a list of {element.Name}");

        // An array cannot grow, so even the filling reader collects its elements in a new list and
        // copies them at the end.
        var fillsExisting = fills && !objectType.IsArray && existingValue != null;
        var list = (IList)(fillsExisting ? existingValue : Activator.CreateInstance(typeof(List<>).MakeGenericType(element)))!;
        // Deserialize stops on the last token of a record, so the next Read lands on the following
        // element or on the closing bracket.
        while (reader.Read() && reader.TokenType != JsonToken.EndArray)
        {
            if (reader.TokenType == JsonToken.Comment) continue;
            if (reader.TokenType is JsonToken.Null or JsonToken.Undefined) Log.Warning($"A null {element.Name} was left out");
            else if (serializer.Deserialize(reader, element) is { } record) list.Add(record);
        }
        // Reached without the closing bracket when Read returned false, that is when the text
        // ended inside the list.
        if (reader.TokenType != JsonToken.EndArray) throw new JsonSerializationException($"The list of {element.Name} is cut off");
        if (!objectType.IsArray) return list;

        var array = Array.CreateInstance(element, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();

    private static Type? ElementOf(Type type)
    {
        if (type.IsSZArray) return type.GetElementType();
        return type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;
    }
}
