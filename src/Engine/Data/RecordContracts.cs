using System.Collections;
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Engine;

/// <summary>
/// How <see cref="GeneralJson"/> sees records. Their lists and maps are read anew, for a stored record would otherwise gain what its
/// constructor puts in at every start. Records inside records keep what the text leaves out.
/// </summary>
internal sealed class RecordContracts : DefaultContractResolver
{
    public static readonly RecordContracts Instance = new();

    protected override JsonProperty CreateProperty(MemberInfo member, MemberSerialization memberSerialization)
    {
        var property = base.CreateProperty(member, memberSerialization);
        if (!typeof(IEnumerable).IsAssignableFrom(property.PropertyType)) return property;
        var isList = typeof(IList).IsAssignableFrom(property.PropertyType) && !property.PropertyType.IsArray;
        if (property.ObjectCreationHandling == ObjectCreationHandling.Reuse)
        {
            if (isList) property.Converter ??= RecordListReader.Filling;
            return property;
        }
        if (!property.Writable && (isList || typeof(IDictionary).IsAssignableFrom(property.PropertyType)))
        {
            property.ValueProvider = new Refill(property.ValueProvider!);
            property.Writable = true;
        }
        if (property.Writable) property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        return property;
    }

    /// <summary>Lets a list or map that has no setter take over the entries that were read.</summary>
    private sealed class Refill(IValueProvider member) : IValueProvider
    {
        public object? GetValue(object target) => member.GetValue(target);

        public void SetValue(object target, object? value)
        {
            if (member.GetValue(target) is IDictionary map)
            {
                map.Clear();
                foreach (DictionaryEntry entry in (IDictionary)value!) map.Add(entry.Key, entry.Value);
            }
            else if (member.GetValue(target) is IList list)
            {
                list.Clear();
                foreach (var entry in (IList)value!) list.Add(entry);
            }
        }
    }
}
