/*
 * Writes lists, arrays and nested records by handing each element to the form of its type and each
 * record to its FieldTable, and reads them back the same way. Reading builds lists and arrays
 * anew, while a record class that is already present is filled in place through FieldChanges.
 */
using System.Text.Json;

namespace Engine;

internal sealed class ListForm<T> : FieldForm<List<T>?>
{
    private readonly FieldForm<T> _element = (FieldForm<T>)FieldForm.Of(typeof(T))!;

    public override void Write(Utf8JsonWriter to, List<T>? value)
    {
        to.WriteStartArray();
        foreach (var element in value ?? []) _element.Write(to, element);
        to.WriteEndArray();
    }

    public override List<T> Read(JsonElement json, List<T>? present, FieldChanges changes)
    {
        if (json.ValueKind == JsonValueKind.Null) return present ?? [];
        var list = new List<T>(json.GetArrayLength());
        foreach (var element in json.EnumerateArray())
        {
            // Elements have no present value, so a null falls back to the default: whole numbers
            // [1, null, 3] read as 1, 0, 3. A null record would enter the list as null, hence it
            // is skipped.
            if (element.ValueKind == JsonValueKind.Null && _element is RecordForm<T>) Log.Warning($"A null {typeof(T).Name} was left out");
            else list.Add(_element.Read(element, default!, changes));
        }
        return list;
    }
}

internal sealed class ArrayForm<T> : FieldForm<T[]?>
{
    private readonly ListForm<T> _list = new();

    public override void Write(Utf8JsonWriter to, T[]? value) => _list.Write(to, value == null ? null : [.. value]);
    public override T[] Read(JsonElement json, T[]? present, FieldChanges changes) =>
        json.ValueKind == JsonValueKind.Null ? present ?? [] : [.. _list.Read(json, null, changes)];
}

/// <summary>A nested record. An existing instance is read into, so that its holders see the change.</summary>
internal sealed class RecordForm<T> : FieldForm<T>
{
    public override void Write(Utf8JsonWriter to, T value)
    {
        if (value == null) to.WriteNullValue();
        else FieldTable.Of(typeof(T)).Write(to, value);
    }

    public override T Read(JsonElement json, T present, FieldChanges changes)
    {
        if (json.ValueKind == JsonValueKind.Null)
        {
            if (present != null) Log.Warning($"A null {typeof(T).Name} was ignored");
            return present;
        }
        // A struct lives here as a boxed copy that is unboxed on return, so deferred changes would
        // reach the box too late and be lost.
        var isNew = present == null || typeof(T).IsValueType;
        object record = present ?? (T)Activator.CreateInstance(typeof(T), nonPublic: true)!;
        FieldTable.Of(typeof(T)).Read(json, record, isNew, changes);
        return (T)record;
    }
}
