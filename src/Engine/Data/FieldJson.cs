using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Engine;

/// <summary>
/// The JSON of saved records, sheets and levels: public fields and those marked <see cref="SavedAttribute"/>, in declared
/// order, base class first; never properties, statics or readonly fields, nor maps, sets, dates, <c>char</c> or <c>int?</c>. Absent lists
/// are written as [] and absent texts as "".
/// Reading goes into an existing object: present members replace, lists too; absent ones stay; unknown ones are ignored.
/// A null member counts as absent unless its field is nullable, and a null in a list of records is left out.
/// </summary>
public static class FieldJson
{
    // Letters of all languages stay readable; depth is limited so that a record that leads back to itself is an error.
    private static readonly JsonWriterOptions s_tight = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, MaxDepth = 64 };
    private static readonly JsonWriterOptions s_indented = s_tight with { Indented = true, NewLine = "\n" };

    public static string Write(object value, bool indented = false)
    {
        var bytes = new ArrayBufferWriter<byte>(1024);
        using (var writer = new Utf8JsonWriter(bytes, indented ? s_indented : s_tight))
            FieldTable.Of(value.GetType()).Write(writer, value);
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }

    /// <summary>Throws <see cref="FormatException"/> for bad text, and leaves the target unchanged then.</summary>
    public static void ReadInto(string json, object target)
    {
        var changes = new FieldChanges();
        try
        {
            using var document = JsonDocument.Parse(json);
            FieldTable.Of(target.GetType()).Read(document.RootElement, target, isNew: false, changes);
        }
        // A string with a lone surrogate throws one of the last two exceptions.
        catch (Exception error) when (error is JsonException or ArgumentException or InvalidOperationException)
        {
            throw new FormatException($"Unreadable {target.GetType().Name}: {error.Message}", error);
        }
        changes.Apply();
    }

    public static T Read<T>(string json) where T : new()
    {
        object target = new T();
        ReadInto(json, target);
        return (T)target;
    }
}

/// <summary>Marks a private field that is saved.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>Marks a public field that is not saved. A property is marked by <c>[field: NotSaved]</c>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>An older key from which this field is still read.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}

/// <summary>A record that prepares its saved fields, or completes them after a read: they may mirror the entries of a map.</summary>
public interface ISavedMirror
{
    void BeforeWrite();
    void AfterRead();
}
