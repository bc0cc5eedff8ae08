/*
 * Fills a copied component's fields from its template by reflection. Copying first builds the
 * whole new tree and the map from originals to twins, then calls Copy for each component, so a
 * reference to an object later in the tree also finds its twin. Twin rebuilds arrays, plain
 * collections, tuples and owned parts item by item, and FieldsOf caches the fields to copy per
 * type.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Copies a component's fields, finding the twin of every reference into the copied tree.</summary>
internal static class FieldCopier
{
    private static readonly Dictionary<Type, FieldInfo[]> s_fields = [];

    public static void Copy(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var field in FieldsOf(from.GetType()))
            field.SetValue(to, Twin(field.GetValue(from), twins));
        // The enabled switch lives in Component, whose fields are not walked, so it is carried
        // over here. The copy is in no scene yet, so the setter runs no hooks.
        if (from is Component { Enabled: false }) ((Component)to).Enabled = false;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (s_fields.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        // Private fields of a base class are found only on that class, hence the walk. It stops at
        // Component, so the copy keeps its own id, owner and hook state.
        for (var t = type; t != null && t != typeof(Component) && t != typeof(object); t = t.BaseType)
            fields.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => f.GetCustomAttribute<NotCopiedAttribute>() == null && !StaysBehind(f.FieldType)));
        return s_fields[type] = [.. fields];
    }

    /// <summary>
    /// Decided by the field's declared type, not by the value it holds.
    /// </summary>
    private static bool StaysBehind(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(Task).IsAssignableFrom(type) || typeof(INotCopied).IsAssignableFrom(type)
        || type == typeof(CancellationTokenSource) || type == typeof(CancellationToken) || type == typeof(IEnumerator);

    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string: return value;
            case Array array when array.Rank == 1:
                var copied = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
                // With a inside the copied tree and b outside it, [a, b] becomes [twin of a, b].
                for (var i = 0; i < array.Length; i++) copied.SetValue(Twin(array.GetValue(i), twins), i);
                return copied;
            case IDictionary map when IsPlain(map):
                var newMap = (IDictionary)Activator.CreateInstance(map.GetType())!;
                foreach (DictionaryEntry entry in map) newMap.Add(Twin(entry.Key, twins)!, Twin(entry.Value, twins));
                return newMap;
            case IList list when IsPlain(list):
                var newList = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list) newList.Add(Twin(item, twins));
                return newList;
            case ITuple tuple:
                // Tuple items are mapped first and passed to the constructor, as a Tuple cannot be
                // changed afterwards.
                return Activator.CreateInstance(value.GetType(),
                    Enumerable.Range(0, tuple.Length).Select(i => Twin(tuple[i], twins)).ToArray());
            case ICopiedWithOwner part:
                var twin = Activator.CreateInstance(part.GetType(), true)!;
                foreach (var field in FieldsOf(part.GetType())) field.SetValue(twin, Twin(field.GetValue(part), twins));
                return twin;
            // Plain values and references to things outside the tree have no twin and are passed
            // on as they are.
            default: return twins.GetValueOrDefault(value, value);
        }
    }

    /// <summary>
    /// True for types such as List and Dictionary themselves; a class derived from one in another
    /// namespace falls through to the later cases.
    /// </summary>
    private static bool IsPlain(object collection) =>
        collection.GetType() is { IsGenericType: true, Namespace: "System.Collections.Generic" };
}
