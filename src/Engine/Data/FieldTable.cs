/*
 * Finds a record's fields by reflection, writes them as a JSON object and reads them back by key.
 * The constructor settles fields, order and older names once per type; Write then follows _fields,
 * while Read looks up each member in _byName. Nested records come back here through their forms,
 * with the same FieldChanges, so an error anywhere leaves records in use untouched.
 */
using System.Collections.Concurrent;
using System.Reflection;
using System.Text.Json;

namespace Engine;

/// <summary>The saved fields of one record type, looked up once.</summary>
internal sealed class FieldTable
{
    private static readonly ConcurrentDictionary<Type, FieldTable> s_tables = [];
    private readonly List<SavedField> _fields = [];
    private readonly Dictionary<string, SavedField> _byName = [];

    private sealed record SavedField(FieldInfo Info, JsonEncodedText Name, FieldForm Form);

    public static FieldTable Of(Type type) => s_tables.GetOrAdd(type, static t => new FieldTable(t));

    private FieldTable(Type type)
    {
        // The stack turns the walk from derived to base around. Each class is asked for its
        // declared fields alone, because a derived type does not list the private fields of its
        // bases.
        var line = new Stack<Type>();
        for (var t = type; t != null && t != typeof(object); t = t.BaseType) line.Push(t);
        foreach (var declaring in line)
            foreach (var field in declaring.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (IsSaved(field) && FieldForm.Of(field.FieldType) is { } form)
                    _fields.Add(new(field, JsonEncodedText.Encode(field.Name), form));
                else if (LooksSaved(field))
                    Log.Error($"{declaring.Name}.{PropertyOf(field)?.Name ?? field.Name} is neither saved nor loaded. "
                        + "Let it be a plain field of another type, or mark it as NotSaved");
        // Current names go in first and TryAdd never replaces them, so an older name cannot take
        // the key of a field that exists today.
        foreach (var field in _fields) _byName[field.Info.Name] = field;
        foreach (var field in _fields)
            foreach (var former in field.Info.GetCustomAttributes<FormerNameAttribute>()) _byName.TryAdd(former.Name, field);
    }

    private static bool IsSaved(FieldInfo field) =>
        !field.IsInitOnly && (field.IsPublic ? !field.IsDefined(typeof(NotSavedAttribute)) : field.IsDefined(typeof(SavedAttribute)));

    /// <summary>
    /// Catches what a reader would expect to be saved, such as the hidden field
    /// "&lt;Lives&gt;k__BackingField" of a public property Lives. Unmarked private fields pass
    /// silently.
    /// </summary>
    private static bool LooksSaved(FieldInfo field) => !field.IsDefined(typeof(NotSavedAttribute))
        && (field.IsPublic || field.IsDefined(typeof(SavedAttribute)) || PropertyOf(field) != null);

    /// <summary>The public property that keeps its value in this field.</summary>
    private static PropertyInfo? PropertyOf(FieldInfo field) => field.Name.Split('<', '>') is ["", var name, "k__BackingField"]
        ? field.DeclaringType!.GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly)
        : null;

    /// <summary>
    /// BeforeWrite comes before the fields are read, since it may fill those very fields.
    /// </summary>
    public void Write(Utf8JsonWriter to, object record)
    {
        (record as ISavedMirror)?.BeforeWrite();
        to.WriteStartObject();
        foreach (var field in _fields)
        {
            to.WritePropertyName(field.Name);
            field.Form.WriteObject(to, field.Info.GetValue(record));
        }
        to.WriteEndObject();
    }

    /// <summary>Fills a new record at once. Changes to one that is in use are deferred until the whole text has parsed.</summary>
    public void Read(JsonElement json, object record, bool isNew, FieldChanges changes)
    {
        if (json.ValueKind != JsonValueKind.Object)
            throw new JsonException($"{record.GetType().Name} needs an object, not {json.ValueKind}");
        foreach (var member in json.EnumerateObject())
        {
            if (!_byName.TryGetValue(member.Name, out var field)) continue;
            object? value;
            var present = field.Info.GetValue(record);
            // Without a present value the form falls back to its own empty one: null for a record
            // class, "" for a text, [] for a list.
            if (member.Value.ValueKind == JsonValueKind.Null && present != null && IsDeclaredNullable(field.Info)) present = null;
            // A JsonException from a nested record is not caught here, so the message names the
            // innermost member.
            try { value = field.Form.ReadObject(member.Value, present, changes); }
            catch (Exception error) when (error is FormatException or OverflowException or InvalidOperationException)
            {
                throw new JsonException($"{record.GetType().Name}.{member.Name} cannot be {Short(member.Value)}", error);
            }
            if (isNew) field.Info.SetValue(record, value);
            else changes.Set(record, field.Info, value);
        }
        // Nested records have been told by now, so their AfterRead runs before that of the record
        // around them.
        if (record is ISavedMirror mirror) changes.Told(mirror);
    }

    /// <summary>All fields of a generic record count as not nullable, for the compiler cannot promise it of a type parameter.</summary>
    private static bool IsDeclaredNullable(FieldInfo field) =>
        !field.DeclaringType!.IsGenericType && new NullabilityInfoContext().Create(field).WriteState == NullabilityState.Nullable;

    private static string Short(JsonElement json) => json.GetRawText() is { Length: > 40 } text ? text[..40] + "…" : json.GetRawText();
}
