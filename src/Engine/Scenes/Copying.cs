using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A field that copies of an object do not take over.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>
/// Copies objects with all below them. References inside the copied tree point into the copy, all others stay.
/// Listeners added by code, running routines, tweens and tasks are not copied.
/// </summary>
public static class Copying
{
    /// <summary>
    /// The copy hangs under the parent (or at the active scene's root) with the template's local placement and
    /// exactly its name. Born inactive when asked, so that fields can be set before its created hooks run.
    /// </summary>
    public static SceneObject Copy(this SceneObject template, SceneObject? parent = null, bool? active = null, bool keepWorldPlacement = false)
    {
        var copy = Detached(template);
        if (active is { } wanted) copy.SetActive(wanted);
        if (keepWorldPlacement) copy.Transform.CopyWorld(template.Transform);
        if (parent != null) copy.SetParent(parent, keepWorldPlacement);
        else Scenes.Active.Add(copy);
        return copy;
    }

    /// <summary>Copies the component's object and gives the copy's own component.</summary>
    public static T Copy<T>(this T template, SceneObject? parent = null, bool? active = null, bool keepWorldPlacement = false) where T : Component
    {
        var index = template.Owner.ComponentList.TakeWhile(c => c != template).Count(static c => !c.Dead);
        return (T)template.Owner.Copy(parent, active, keepWorldPlacement).ComponentList[index];
    }

    /// <summary>A sleeping copy that belongs to no scene: a template of its own.</summary>
    public static SceneObject CopyDetached(this SceneObject template) => Detached(template);

    private static SceneObject Detached(SceneObject template)
    {
        var twins = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var copy = Build(template, twins);
        foreach (var (original, twin) in twins)
            if (original is Component) FieldCopier.Copy(original, twin, twins);
        return copy;
    }

    private static SceneObject Build(SceneObject template, Dictionary<object, object> twins)
    {
        var copy = new SceneObject(template.Name) { Tag = template.Tag, Layer = template.Layer };
        copy.SetActive(template.ActiveSelf);
        if (template.Transform is UiRect rect) copy.Rect.CopyRect(rect);
        else copy.Transform.CopyLocal(template.Transform);
        twins[template] = copy;
        twins[template.Transform] = copy.Transform;
        foreach (var component in template.ComponentList)
        {
            if (component.Dead) continue;
            var twin = (Component)(Activator.CreateInstance(component.GetType(), true)
                ?? throw new InvalidOperationException($"{component} cannot be copied"));
            copy.Add(twin);
            twins[component] = twin;
        }
        foreach (var child in template.ChildList)
            if (!child.IsDestroyed) copy.Add(Build(child, twins));
        return copy;
    }

    private static void CopyWorld(this Transform to, Transform from) => to.PutWorldPlacement(from.TakeWorldPlacement());
}

/// <summary>Copies a component's fields, finding the twin of every reference into the copied tree.</summary>
internal static class FieldCopier
{
    private static readonly Dictionary<Type, FieldInfo[]> s_fields = [];

    public static void Copy(object from, object to, Dictionary<object, object> twins)
    {
        foreach (var field in FieldsOf(from.GetType()))
            field.SetValue(to, Twin(field.GetValue(from), twins));
        if (from is Component { Enabled: false }) ((Component)to).Enabled = false;
    }

    private static FieldInfo[] FieldsOf(Type type)
    {
        if (s_fields.TryGetValue(type, out var known)) return known;
        var fields = new List<FieldInfo>();
        for (var t = type; t != null && t != typeof(Component) && t != typeof(object); t = t.BaseType)
            fields.AddRange(t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                .Where(f => f.GetCustomAttribute<NotCopiedAttribute>() == null && !StaysBehind(f.FieldType)));
        return s_fields[type] = [.. fields];
    }

    private static bool StaysBehind(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(Task).IsAssignableFrom(type) || typeof(IStaysBehind).IsAssignableFrom(type)
        || type == typeof(CancellationTokenSource) || type == typeof(CancellationToken) || type == typeof(IEnumerator);

    private static object? Twin(object? value, Dictionary<object, object> twins)
    {
        switch (value)
        {
            case null or string: return value;
            case Array array when array.Rank == 1:
                var copied = Array.CreateInstance(array.GetType().GetElementType()!, array.Length);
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
                return Activator.CreateInstance(value.GetType(), Enumerable.Range(0, tuple.Length).Select(i => Twin(tuple[i], twins)).ToArray());
            case ICopiedWithOwner part:
                var twin = Activator.CreateInstance(part.GetType(), true)!;
                foreach (var field in FieldsOf(part.GetType())) field.SetValue(twin, Twin(field.GetValue(part), twins));
                return twin;
            default: return twins.GetValueOrDefault(value, value);
        }
    }

    private static bool IsPlain(object collection) => collection.GetType() is { IsGenericType: true, Namespace: "System.Collections.Generic" };
}

/// <summary>A plain record that belongs to its component: a copy gets one of its own, with references turned to the copy.</summary>
public interface ICopiedWithOwner;

/// <summary>Running things, such as tweens and routines, that copies of their owner start without.</summary>
public interface IStaysBehind;
