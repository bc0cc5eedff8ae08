/*
 * Copies an object graph by reflection, in two passes. Clone checks the type, then DeepCopy walks
 * fields and array elements recursively and records in one dictionary which copy belongs to which
 * source object. Once the whole graph exists, Rehash goes through those copies and refills the
 * tables and sets among them, since hashing a key needs its finished fields.
 */
using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Vantle;

// Deep copies.
public static partial class RUtil
{
    /// <summary>
    /// DeclaredOnly limits a lookup to one class, as DeepCopy climbs the base types itself; that
    /// climb is what reaches the private fields of base classes.
    /// </summary>
    private const BindingFlags OwnFields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>A deep copy, field by field. Throws unless the type is marked serializable.</summary>
    public static T? Clone<T>(T? source)
    {
        if (!typeof(T).IsArray && !typeof(T).IsDefined(typeof(SerializableAttribute)))
            throw new ArgumentException("The type must be serializable.", nameof(source));
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var clone = (T?)DeepCopy(source, copies);
        foreach (var copy in copies.Values) Rehash(copy);
        return clone;
    }

    private static object? DeepCopy(object? source, Dictionary<object, object> copies)
    {
        if (source is null or string or Delegate or Type || source.GetType().IsPrimitive) return source;
        // A source met before yields its earlier copy, so shared references stay shared and cycles
        // end.
        if (copies.TryGetValue(source, out var known)) return known;
        // The copy is recorded before its fields are filled, or an object that refers to itself
        // would recurse without end. No constructor runs, so fields marked NonSerialized stay at
        // their zero value.
        var copy = copies[source] = source is Array original ? original.Clone() : RuntimeHelpers.GetUninitializedObject(source.GetType());
        if (copy is Array array) CopyElements(array, copies);
        for (var type = source.GetType(); type != null; type = type.BaseType)
            foreach (var field in type.GetFields(OwnFields))
                if (!field.IsDefined(typeof(NonSerializedAttribute))) field.SetValue(copy, DeepCopy(field.GetValue(source), copies));
        return copy;
    }

    private static void CopyElements(Array array, Dictionary<object, object> copies)
    {
        var index = new int[array.Rank];
        for (var i = 0; i < array.Length; i++)
        {
            var rest = i;
            // Splits the running number into one index per axis, the first axis changing fastest:
            // in a 2 by 3 array, 3 gives [1, 1].
            for (var axis = 0; axis < index.Length; axis++) rest = Math.DivRem(rest, array.GetLength(axis), out index[axis]);
            array.SetValue(DeepCopy(array.GetValue(index), copies), index);
        }
    }

    /// <summary>Fills a copied table or set anew: it holds the hashes of the original keys, and those of the copies may differ.</summary>
    private static void Rehash(object copy)
    {
        if (copy is IDictionary { IsReadOnly: false } table) RefillTable(table);
        else if (copy.GetType().GetInterface(typeof(ISet<>).Name) is { } set)
        {
            var refill = typeof(RUtil).GetMethod(nameof(RefillSet), BindingFlags.Static | BindingFlags.NonPublic)!;
            // The element type is known only at run time, hence the call through reflection.
            refill.MakeGenericMethod(set.GenericTypeArguments).Invoke(null, [copy]);
        }
    }

    private static void RefillTable(IDictionary table)
    {
        List<DictionaryEntry> entries = [];
        foreach (DictionaryEntry entry in table) entries.Add(entry);
        table.Clear();
        foreach (var (key, value) in entries) table.Add(key, value);
    }

    private static void RefillSet<T>(ISet<T> set)
    {
        if (set.IsReadOnly) return;
        T[] items = [.. set];
        set.Clear();
        set.UnionWith(items);
    }
}
