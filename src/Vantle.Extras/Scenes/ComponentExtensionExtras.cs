namespace Vantle;

/// <summary>More pools, sizes of images, and searches through the hierarchy.</summary>
public static class ComponentExtensionExtras
{
    // Sizes of images after their sprites. An image without a sprite keeps its size.

    /// <summary>
    /// Gives a sliced image corners that fit its height, and any other image its picture's proportions by growing one side.
    /// </summary>
    public static void PerfectRatio(this Image? image)
    {
        if (image?.Sprite?.Size is not { } native) return;
        var size = image.Rect.Size;
        if (image.Sprite.IsSliced)
        {
            image.PixelsPerUnitMultiplier =
                size.Y > 0 && native.Y > size.Y ? native.Y / size.Y :
                size.X > 0 && native.X > size.X ? native.X / size.X : 1;
            return;
        }
        var ratio = native.X / native.Y;
        if (ratio > size.X / size.Y) size.X = size.Y * ratio;
        else size.Y = size.X / ratio;
        image.Rect.SizeDelta += size - image.Rect.Size;
    }

    public static Vector2 NativeSize(this Sprite pSprite) => pSprite.Size;
    public static Vector2 NormalizedPivot(this Sprite pSprite) => MathHelper.Round(pSprite.Pivot, 4);

    /// <summary>Fits the picture into a box and keeps its proportions. Returns the new size.</summary>
    public static Vector2 Sketch(this Image pImage, Vector2 pPreferredSize, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return pPreferredSize;
        var scale = MathF.Min(pPreferredSize.X / native.X, pPreferredSize.Y / native.Y);
        return pImage.Rect.SizeDelta = native * (pPreferNative ? MathF.Min(scale, 1) : scale);
    }

    /// <summary>
    /// Moves the fill in unscaled time, in place of an earlier such move. A whole fill takes <paramref name="durationFull"/>.
    /// </summary>
    public static void FillSmooth(this Image pImage, float pFill, float durationFull, float durationMin)
    {
        if (durationFull <= 0) return;
        Tween.KillAll(pImage.InstanceId);
        if (pImage.FillAmount == pFill) return;
        var seconds = MathF.Max(MathF.Abs(pImage.FillAmount - pFill) * durationFull, durationMin);
        Tween.To(() => pImage.FillAmount, fill => pImage.FillAmount = fill, pFill, seconds).SetUnscaled().SetTag(pImage.InstanceId);
    }

    // List pools with a template object or a largest size, and list pools of whole objects.

    public static T Obtain<T>(this List<T> pool, SceneObject template, SceneObject parent, string? name = null) where T : Component
    {
        var item = pool.TakeFree(parent) ?? pool.AddCopy(CustomPool<T>.ComponentOf(template), parent, name ?? template.Name);
        item.Transform.LocalPosition = Vector3.Zero;
        return item;
    }

    /// <summary>The last free element, moved to the list's end. A full pool hands out the element that was obtained longest ago.</summary>
    public static T Obtain<T>(this List<T> pool, SceneObject pParent, int max, string? pName = null) where T : Component =>
        ObtainLimited(pool, static item => item.Owner, pParent, max, () => pool.AddCopy(pool[0], pParent, NameOr(pName, pool[0].Name)));

    public static void Prepare<T>(this List<T> pool, SceneObject template, SceneObject parent, int count) where T : Component =>
        pool.Prepare(CustomPool<T>.ComponentOf(template), parent, count);

    /// <summary>A free object, or else a copy of the template, at its parent's origin.</summary>
    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject template, SceneObject parent, string? name)
    {
        var item = pool.TakeFree(parent) ?? pool.AddCopy(template, parent, name ?? template.Name);
        item.Transform.LocalPosition = Vector3.Zero;
        return item;
    }

    public static SceneObject Obtain(this List<SceneObject> pool, SceneObject template, SceneObject parent) =>
        pool.TakeFree(parent) ?? pool.AddCopy(template, parent, template.Name);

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

    public static void Prepare(this List<SceneObject> pool, SceneObject template, SceneObject parent, int count, string name = "")
    {
        for (var i = 0; i < count; i++) pool.AddCopy(template, parent, NameOr(name, template.Name));
    }

    private static T ObtainLimited<T>(List<T> pool, Func<T, SceneObject> objectOf, SceneObject parent, int max, Func<T> addCopy)
    {
        var free = pool.FindLastIndex(element => !objectOf(element).ActiveSelf);
        var item = free >= 0 ? pool[free] : pool.Count < max ? addCopy() : pool[0];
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

    // Searches go depth first, an object before its children, and include inactive objects.

    public static bool IsActive(this Component? target) => target.IsAlive() && target.Owner.ActiveSelf;
    public static void SetParent(this Component target, SceneObject? parent) => target.Owner.SetParent(parent);
    public static T GetOrAddComponent<T>(this SceneObject target) where T : Component, new() => target.GetOrAdd<T>();
    public static bool CompareTags(this SceneObject target, params string[] tags) => tags.Contains(target.Tag);
    public static bool CompareTags(this BoxCollider collider, params string[] tags) => collider.Owner.CompareTags(tags);
    public static T? Find<T>(this IEnumerable<T> pList, string pName) where T : Component => pList.FirstOrDefault(i => i.Name == pName);

    public static List<T> SortByName<T>(this List<T> objects) where T : Component
    {
        objects.Sort(static (a, b) => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture));
        return objects;
    }

    public static List<SceneObject> GetAllChildren(this SceneObject pParent) => [.. Walk(pParent).Skip(1)];
    public static void GetAllChildren(this SceneObject pParent, List<SceneObject> list) => list.AddRange(Walk(pParent).Skip(1));

    public static T? FindComponentInParent<T>(this SceneObject objRoot) where T : class =>
        objRoot.Get<T>() ?? objRoot.Parent?.FindComponentInParent<T>();
    public static T? FindComponentInChildren<T>(this SceneObject objRoot) where T : class =>
        objRoot.GetInChildren<T>(includeInactive: true);
    public static void FindComponentInChildren<T>(this SceneObject objRoot, out T? pOutput) where T : class =>
        pOutput = objRoot.FindComponentInChildren<T>();

    /// <summary>The first component on an object of this name, in any letter case.</summary>
    public static T? FindComponentInChildren<T>(this SceneObject objRoot, string pChildName, bool pContainChildName = false)
        where T : Component => objRoot.FindComponentsInChildren<T>().Find(c => IsNamed(c.Owner, pChildName, pContainChildName, true));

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

    private static IEnumerable<SceneObject> Walk(SceneObject root) => root.Children.SelectMany(Walk).Prepend(root);

    private static bool IsNamed(SceneObject o, string name, bool contains, bool ignoreCase)
    {
        var comparison = ignoreCase ? StringComparison.OrdinalIgnoreCase : StringComparison.Ordinal;
        return contains ? o.Name.Contains(name, comparison) : o.Name.Equals(name, comparison);
    }
}
