/*
 * Finds objects and components in the tree around a scene object, by name, type or index. Lookups
 * such as FindChildObject filter the lazy sequence from Walk, which starts with the root itself,
 * so a root that fits is found too; GetAllChildren drops it. FindComponentInParent climbs instead.
 * Overloads that take a list append to it without clearing it, those with an out parameter assign
 * a new result.
 */
namespace Vantle;

// Searches go depth first, an object before its children, and include inactive objects.
public static partial class ComponentExtension
{
    /// <summary>
    /// Owner is read only after IsAlive has agreed, so a missing component counts as inactive.
    /// </summary>
    public static bool IsActive(this Component? target) => target.IsAlive() && target.Owner.ActiveSelf;
    public static void SetParent(this Component target, SceneObject? parent) => target.Owner.SetParent(parent);
    public static int SceneObjectId(this Component target) => target.Owner.InstanceId;
    public static T GetOrAddComponent<T>(this SceneObject target) where T : Component, new() => target.GetOrAdd<T>();
    /// <summary>
    /// One equal tag is enough; with no tags given the answer is false.
    /// </summary>
    public static bool CompareTags(this SceneObject target, params string[] tags) => tags.Contains(target.Tag);
    public static bool CompareTags(this BoxCollider collider, params string[] tags) => collider.Owner.CompareTags(tags);
    /// <summary>
    /// Compares in exact letter case and takes the first match in list order, or null when none
    /// fits.
    /// </summary>
    public static T? Find<T>(this IEnumerable<T> pList, string pName) where T : Component => pList.FirstOrDefault(i => i.Name == pName);

    /// <summary>
    /// Sorts the given list itself and returns it for chaining. Elements of equal name may swap
    /// places, as List.Sort is not stable, and digits are compared as characters: "Row_10" comes
    /// before "Row_2".
    /// </summary>
    public static List<T> SortByName<T>(this List<T> objects) where T : Component
    {
        objects.Sort(static (a, b) => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture));
        return objects;
    }

    /// <summary>
    /// Walk yields the root first, so Skip(1) leaves the descendants of every depth, not only the
    /// direct children.
    /// </summary>
    public static List<SceneObject> GetAllChildren(this SceneObject pParent) => [.. Walk(pParent).Skip(1)];
    public static void GetAllChildren(this SceneObject pParent, List<SceneObject> list) => list.AddRange(Walk(pParent).Skip(1));

    /// <summary>
    /// Looks at the object itself first, then climbs one parent per call; null once there is no
    /// further parent.
    /// </summary>
    public static T? FindComponentInParent<T>(this SceneObject objRoot) where T : class =>
        objRoot.Get<T>() ?? objRoot.Parent?.FindComponentInParent<T>();
    public static T? FindComponentInChildren<T>(this SceneObject objRoot) where T : class =>
        objRoot.GetInChildren<T>(includeInactive: true);
    /// <summary>
    /// The out parameter lets the compiler infer T from the caller's variable.
    /// </summary>
    public static void FindComponentInChildren<T>(this SceneObject objRoot, out T? pOutput) where T : class =>
        pOutput = objRoot.FindComponentInChildren<T>();

    /// <summary>The first component on an object of this name, in any letter case.</summary>
    public static T? FindComponentInChildren<T>(this SceneObject objRoot, string pChildName, bool pContainChildName = false)
        where T : Component => objRoot.FindComponentsInChildren<T>().Find(c => IsNamed(c.Owner, pChildName, pContainChildName, true));

    /// <summary>
    /// The index counts objects that carry a T, since FindComponentsInChildren takes one per
    /// object: if A has two and B has one, index 1 gives B's. An index outside the list, even a
    /// negative one, gives null.
    /// </summary>
    public static T? FindComponentInChildrenWithIndex<T>(this SceneObject objRoot, int pIndex) where T : class =>
        objRoot.FindComponentsInChildren<T>().ElementAtOrDefault(pIndex);

    /// <summary>The first such component of each object.</summary>
    public static List<T> FindComponentsInChildren<T>(this SceneObject objRoot) where T : class =>
        [.. Walk(objRoot).Select(static o => o.Get<T>()).OfType<T>()];
    public static void FindComponentsInChildren<T>(this SceneObject objRoot, List<T> list) where T : class =>
        list.AddRange(objRoot.FindComponentsInChildren<T>());
    public static void FindComponentsInChildren<T>(this SceneObject objRoot, out List<T> pOutput) where T : class =>
        pOutput = objRoot.FindComponentsInChildren<T>();

    /// <summary>All such components of each object.</summary>
    public static List<T> FindAllComponentsInChildren<T>(this SceneObject objRoot) where T : class =>
        [.. Walk(objRoot).SelectMany(static o => o.Components.OfType<T>())];
    public static void FindAllComponentsInChildren<T>(this SceneObject objRoot, List<T> list) where T : class =>
        list.AddRange(objRoot.FindAllComponentsInChildren<T>());

    /// <summary>The first object of this name, in any letter case.</summary>
    public static SceneObject? FindChildObject(this SceneObject objRoot, string pName, bool pContain = false) =>
        Walk(objRoot).FirstOrDefault(o => IsNamed(o, pName, pContain, ignoreCase: true));

    /// <summary>Appends all objects of this name, in exactly this letter case.</summary>
    public static void FindChildObjects(this SceneObject objRoot, string pName, List<SceneObject> pOutput, bool pContain = false) =>
        pOutput.AddRange(Walk(objRoot).Where(o => IsNamed(o, pName, pContain, ignoreCase: false)));

    /// <summary>
    /// For A with children B and C, and D under B, the order is A, B, D, C. Deeper levels are
    /// walked only as the caller asks for more, so FirstOrDefault ends the walk at its match.
    /// </summary>
    private static IEnumerable<SceneObject> Walk(SceneObject root) => root.Children.SelectMany(Walk).Prepend(root);

    /// <summary>
    /// Ordinal comparison keeps the result independent of the user's language settings.
    /// </summary>
    private static bool IsNamed(SceneObject o, string name, bool contains, bool ignoreCase)
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        return contains ? o.Name.Contains(name, comparison) : o.Name.Equals(name, comparison);
    }
}
