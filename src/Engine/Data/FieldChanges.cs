using System.Reflection;

namespace Engine;

/// <summary>The pending changes of a read into records that are in use. They are applied once the whole text has parsed.</summary>
internal sealed class FieldChanges
{
    private readonly List<(object Record, FieldInfo Field, object? Value)> _values = [];
    private readonly List<ISavedMirror> _mirrors = [];

    public void Set(object record, FieldInfo field, object? value) => _values.Add((record, field, value));
    public void Told(ISavedMirror mirror) => _mirrors.Add(mirror);

    public void Apply()
    {
        foreach (var (record, field, value) in _values) field.SetValue(record, value);
        foreach (var mirror in _mirrors) mirror.AfterRead();
    }
}
