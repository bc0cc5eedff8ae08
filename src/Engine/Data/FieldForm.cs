/*
 * Chooses, for each type, the form that turns its values into field JSON and back. FieldTable
 * finds a form through FieldForm.Of and calls the untyped WriteObject and ReadObject, which cast
 * and pass on to the typed Write and Read. Read also gets the present value, which a JSON null
 * usually keeps, and the FieldChanges in which nested records queue their changes. Values that do
 * not fit throw, and the whole read is then given up.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>How values of one type are written and read in field JSON.</summary>
internal abstract class FieldForm
{
    /// <summary>
    /// Forms are shared by all reads and writes, so they must keep no state of a single one. A null
    /// answer is cached too.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, FieldForm?> s_forms = [];

    public abstract void WriteObject(Utf8JsonWriter to, object? value);
    public abstract object? ReadObject(JsonElement json, object? present, FieldChanges changes);

    /// <summary>
    /// The form of a type. Null for types that are never saved: delegates, interfaces, scene objects, <c>char</c>, and the system's
    /// own classes and structs, such as <c>int?</c>, dates, sets and dictionaries.
    /// </summary>
    public static FieldForm? Of(Type type) => s_forms.GetOrAdd(type, Make);

    /// <summary>
    /// The order matters: float and double are primitive as well and must be taken before
    /// WholeForm, and enums would otherwise pass for records. RecordForm looks up its table only in
    /// use, not here, so a record may hold a list of its own type without endless recursion.
    /// </summary>
    private static FieldForm? Make(Type type)
    {
        if (type == typeof(string)) return new TextForm();
        if (type == typeof(bool)) return new FlagForm();
        if (type == typeof(float)) return new FloatForm<float>();
        if (type == typeof(double)) return new FloatForm<double>();
        if (type == typeof(Color)) return new ColorForm();
        if (type.IsEnum) return Generic(typeof(EnumForm<>), type);
        if (type.IsPrimitive || type == typeof(decimal)) return type == typeof(char) ? null : Generic(typeof(WholeForm<>), type);
        if (type.IsArray) return type.GetArrayRank() == 1 ? OfList(type.GetElementType()!, typeof(ArrayForm<>)) : null;
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
            return OfList(type.GetGenericArguments()[0], typeof(ListForm<>));
        return IsRecord(type) ? Generic(typeof(RecordForm<>), type) : null;
    }

    /// <summary>
    /// The added dot makes "System" and "System.IO" match but not "Systems.Maps". System.Numerics
    /// is let through, so a Vector3 is saved by its public fields. Types without a namespace count
    /// as the game's own.
    /// </summary>
    private static bool IsRecord(Type type) =>
        type is { IsAbstract: false, IsInterface: false, IsPointer: false } && type != typeof(object)
        && !typeof(Delegate).IsAssignableFrom(type) && !typeof(Component).IsAssignableFrom(type)
        && type != typeof(SceneObject) && !typeof(Transform).IsAssignableFrom(type)
        && (type.Namespace is not { } room || room == "System.Numerics" || !(room + ".").StartsWith("System."));

    /// <summary>
    /// A list is as savable as its element. ListForm relies on this check when it takes its
    /// element's form as not null.
    /// </summary>
    private static FieldForm? OfList(Type element, Type form) => Of(element) == null ? null : Generic(form, element);
    private static FieldForm Generic(Type form, Type of) => (FieldForm)Activator.CreateInstance(form.MakeGenericType(of))!;
}

internal abstract class FieldForm<T> : FieldForm
{
    public abstract void Write(Utf8JsonWriter to, T value);
    public abstract T Read(JsonElement json, T present, FieldChanges changes);
    public sealed override void WriteObject(Utf8JsonWriter to, object? value) => Write(to, (T)value!);
    /// <summary>
    /// Unboxing a null into a value type would throw. FieldTable passes null only where the field
    /// holds null or is declared nullable, and int? has no form.
    /// </summary>
    public sealed override object? ReadObject(JsonElement json, object? present, FieldChanges changes) => Read(json, (T)present!, changes);
}

internal sealed class TextForm : FieldForm<string?>
{
    public override void Write(Utf8JsonWriter to, string? value) => to.WriteStringValue(value ?? "");
    /// <summary>
    /// A number is taken as it was spelled, so 1.50 becomes "1.50". True, false, objects and arrays
    /// throw.
    /// </summary>
    public override string Read(JsonElement json, string? present, FieldChanges changes) => json.ValueKind switch
    {
        JsonValueKind.String => json.GetString()!,
        JsonValueKind.Null => present ?? "",
        JsonValueKind.Number => json.GetRawText(),
        _ => throw new FormatException(),
    };
}

/// <summary>A colour, which has properties and no fields, as a record of its four channels.</summary>
internal sealed class ColorForm : FieldForm<Color>
{
    /// <summary>
    /// These field names are the keys in the JSON, so a renamed one would no longer be found in
    /// stored texts.
    /// </summary>
    private struct Channels { public float r, g, b, a; }

    private readonly RecordForm<Channels> _channels = new();

    public override void Write(Utf8JsonWriter to, Color value) => _channels.Write(to, Split(value));

    public override Color Read(JsonElement json, Color present, FieldChanges changes)
    {
        // Starting from the present channels lets absent ones stay: {"a":0.5} over (1, 0, 0, 1)
        // gives (1, 0, 0, 0.5). Channels is a struct, so its fields are set at once and can be
        // read here.
        var read = _channels.Read(json, Split(present), changes);
        return new(read.r, read.g, read.b, read.a);
    }

    private static Channels Split(Color color) => new() { r = color.R, g = color.G, b = color.B, a = color.A };
}

internal sealed class FlagForm : FieldForm<bool>
{
    public override void Write(Utf8JsonWriter to, bool value) => to.WriteBooleanValue(value);
    /// <summary>
    /// A text must spell true or false; "1" throws, although the number 1 is true.
    /// </summary>
    public override bool Read(JsonElement json, bool present, FieldChanges changes) => json.ValueKind switch
    {
        JsonValueKind.Null => present,
        JsonValueKind.Number => json.GetDouble() != 0,
        JsonValueKind.String => bool.Parse(json.GetString()!),
        _ => json.GetBoolean(),
    };
}

/// <summary>Numbers. A text that holds one is taken too, so that a field may change its type between two versions.</summary>
internal abstract class NumberForm<T> : FieldForm<T> where T : struct
{
    protected abstract T Parse(string text);

    public override T Read(JsonElement json, T present, FieldChanges changes) => json.ValueKind switch
    {
        JsonValueKind.Null => present,
        JsonValueKind.Number => Parse(json.GetRawText()),
        JsonValueKind.String => Parse(json.GetString()!),
        JsonValueKind.True => Parse("1"),
        JsonValueKind.False => Parse("0"),
        _ => throw new FormatException(),
    };
}

internal sealed class FloatForm<T> : NumberForm<T> where T : struct, IFloatingPointIeee754<T>
{
    // Writes the shortest text that reads back equal. Infinity and NaN, which JSON lacks, are written as strings.
    public override void Write(Utf8JsonWriter to, T value)
    {
        var text = value.ToString(null, CultureInfo.InvariantCulture);
        if (T.IsFinite(value)) to.WriteRawValue(text, skipInputValidation: true);
        else to.WriteStringValue(text);
    }

    /// <summary>
    /// The style admits exponents such as 1E+20, and the NaN and Infinity that Write puts into
    /// strings.
    /// </summary>
    protected override T Parse(string text) => T.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}

internal sealed class WholeForm<T> : NumberForm<T> where T : struct, INumber<T>
{
    public override void Write(Utf8JsonWriter to, T value) =>
        to.WriteRawValue(value.ToString(null, CultureInfo.InvariantCulture), skipInputValidation: true);
    /// <summary>
    /// The second attempt takes fractions and exponents: for an int, 1e3 gives 1000 and 12.7 is cut
    /// to 12, while a decimal keeps 12.7. A number out of range, such as 300 for a byte, throws an
    /// OverflowException instead of wrapping round.
    /// </summary>
    protected override T Parse(string text) => T.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole)
        ? whole
        : T.CreateChecked(decimal.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture));
}

internal sealed class EnumForm<T> : FieldForm<T> where T : struct, Enum
{
    /// <summary>
    /// Stored numbers survive a renamed member, but change their meaning when members are
    /// renumbered.
    /// </summary>
    public override void Write(Utf8JsonWriter to, T value) => to.WriteNumberValue(Convert.ToInt64(value));
    /// <summary>
    /// A number is not checked against the defined members. An unknown name throws an
    /// ArgumentException, which FieldTable.Read lets pass and FieldJson.ReadInto reports as a
    /// FormatException.
    /// </summary>
    public override T Read(JsonElement json, T present, FieldChanges changes) => json.ValueKind switch
    {
        JsonValueKind.Null => present,
        JsonValueKind.String => Enum.Parse<T>(json.GetString()!),
        _ => (T)Enum.ToObject(typeof(T), json.GetInt64()),
    };
}
