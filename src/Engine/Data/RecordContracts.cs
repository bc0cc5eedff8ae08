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
        if (property.ObjectCreationHandling != ObjectCreationHandling.Reuse) property.ObjectCreationHandling = ObjectCreationHandling.Replace;
        else if (typeof(IList).IsAssignableFrom(property.PropertyType)) property.Converter ??= RecordListReader.Filling;
        return property;
    }
}
