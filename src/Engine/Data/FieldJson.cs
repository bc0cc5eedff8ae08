namespace Engine;

/// <summary>
/// The JSON of saved records, sheets and levels: public fields and those marked <see cref="SavedAttribute"/>, in declared
/// order, base class first; never properties, statics or maps. Absent lists are written as [] and absent texts as "".
/// Reading goes into an existing object: present members replace, lists too; absent ones stay; unknown ones are ignored.
/// </summary>
public static partial class FieldJson
{
    public static string Write(object value, bool indented = false) => throw new NotImplementedException();
    /// <summary>Raises <see cref="FormatException"/> for bad text.</summary>
    public static void ReadInto(string json, object target) => throw new NotImplementedException();
    public static T Read<T>(string json) where T : new()
    {
        var target = new T();
        ReadInto(json, target);
        return target;
    }
}

/// <summary>A private field that belongs to the saved form.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SavedAttribute : Attribute;

/// <summary>A public field that does not.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotSavedAttribute : Attribute;

/// <summary>An older key that can still feed this field.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class FormerNameAttribute(string name) : Attribute
{
    public string Name { get; } = name;
}
