/*
 * Reuses scene objects through plain lists in which an inactive object counts as free. A request
 * takes a free element with TakeFree or appends an inactive copy with AddCopy; the variants with a
 * largest size go through ObtainLimited, which also reorders the list. The caller has to activate
 * what it gets, or the next request may find it free again. Free switches the elements off and
 * leaves them in the list.
 */
namespace Vantle;

// List pools with a template object or a largest size, and list pools of whole objects.
public static partial class ComponentExtension
{
    /// <summary>
    /// The template must carry a T, but it is read only when nothing is free. A reused element
    /// keeps its old name.
    /// </summary>
    public static T Obtain<T>(this List<T> pool, SceneObject template, SceneObject parent, string? name = null) where T : Component
    {
        var item = pool.TakeFree(parent) ?? pool.AddCopy(template.Get<T>()!, parent, name ?? template.Name);
        item.Transform.LocalPosition = Vector3.Zero;
        return item;
    }

    /// <summary>The last free element, moved to the list's end. A full pool hands out the element that was obtained longest ago.</summary>
    public static T Obtain<T>(this List<T> pool, SceneObject pParent, int max, string? pName = null) where T : Component =>
        ObtainLimited(pool, static item => item.Owner, pParent, max, () => pool.AddCopy(pool[0], pParent, NameOr(pName, pool[0].Name)));

    public static void Prepare<T>(this List<T> pool, SceneObject template, SceneObject parent, int count) where T : Component =>
        pool.Prepare(template.Get<T>()!, parent, count);

    /// <summary>A free object, or else a copy of the template, at its parent's origin.</summary>
    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject template, SceneObject parent, string? name)
    {
        var item = pool.TakeFree(parent) ?? pool.AddCopy(template, parent, name ?? template.Name);
        item.Transform.LocalPosition = Vector3.Zero;
        return item;
    }

    /// <summary>
    /// Unlike the variants that take a name, this one leaves LocalPosition alone.
    /// </summary>
    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject template, SceneObject parent) =>
        pool.TakeFree(parent) ?? pool.AddCopy(template, parent, template.Name);

    /// <summary>
    /// Needs a first element, which serves as template and gives the name: a lone "Row" leads to
    /// "Row_2".
    /// </summary>
    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject parent, string? name = null) =>
        pool.Obtain(pool[0], parent, name ?? $"{pool[0].Name}_{pool.Count + 1}");

    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject pParent, int max, string? pName = null) =>
        ObtainLimited(pool, static item => item, pParent, max, () => pool.AddCopy(pool[0], pParent, NameOr(pName, pool[0].Name)));

    public static void Free(this List<SceneObject> pool) => pool.ForEach(static item => item.SetActive(false));

    public static void Free(this List<SceneObject> pool, SceneObject pParent)
    {
        foreach (var item in pool) item.SetParent(pParent);
        pool.Free();
    }

    /// <summary>
    /// Adds its copies on top of what the pool already holds; a count of zero or less adds none.
    /// </summary>
    public static void Prepare(this List<SceneObject> pool, SceneObject template, SceneObject parent, int count, string name = "")
    {
        for (var i = 0; i < count; i++) pool.AddCopy(template, parent, NameOr(name, template.Name));
    }

    private static T ObtainLimited<T>(List<T> pool, Func<T, SceneObject> objectOf, SceneObject parent, int max, Func<T> addCopy)
    {
        var free = pool.FindLastIndex(element => !objectOf(element).ActiveSelf);
        // With max 3 and A, B, C in use, A is handed out still active and the list becomes B, C,
        // A, so the next request gets B.
        var item = free >= 0 ? pool[free] : pool.Count < max ? addCopy() : pool[0];
        // Moving the item to the end brings the element obtained longest ago to index 0, where a
        // full pool takes it.
        pool.Remove(item);
        pool.Add(item);
        objectOf(item).SetParent(parent);
        objectOf(item).Transform.LocalPosition = Vector3.Zero;
        objectOf(item).Transform.LocalScale = Vector3.One;
        return item;
    }

    private static string NameOr(string? name, string otherwise) => string.IsNullOrEmpty(name) ? otherwise : name;

    private static SceneObject? TakeFree(this List<SceneObject> pool, SceneObject parent)
    {
        var item = pool.Find(static i => !i.ActiveSelf);
        item?.SetParent(parent);
        return item;
    }

    private static SceneObject AddCopy(this List<SceneObject> pool, SceneObject template, SceneObject parent, string name)
    {
        var copy = template.Copy(parent, active: false);
        copy.Name = name;
        pool.Add(copy);
        return copy;
    }
}
