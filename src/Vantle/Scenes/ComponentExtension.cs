namespace Vantle;

/// <summary>
/// Lists as pools of rows: a refresh frees all and obtains one for each thing to show. <c>Obtain</c> returns an inactive element: fill
/// it, then activate it.
/// </summary>
public static class ComponentExtension
{
    /// <summary>Switches the component's object on or off; a missing one is logged.</summary>
    public static void SetActive(this Component? target, bool value)
    {
        if (target.IsAlive()) target.Owner.SetActive(value);
        else Debug.LogError("A missing component cannot be switched");
    }

    /// <summary>A free element, or else a copy of the first one.</summary>
    public static T Obtain<T>(this List<T> pool, SceneObject parent, string? name = null) where T : Component
    {
        var item = pool.TakeFree(parent) ?? pool.AddCopy(pool[0], parent, name ?? $"{pool[0].Name}_{pool.Count + 1}");
        item.Transform.LocalPosition = Vector3.Zero;
        return item;
    }

    /// <summary>A free element, or else a copy of the template.</summary>
    public static T Obtain<T>(this List<T> pool, T template, SceneObject parent) where T : Component =>
        pool.TakeFree(parent) ?? pool.AddCopy(template, parent, template.Name);

    public static void Free<T>(this List<T> pool) where T : Component
    {
        foreach (var item in pool) item.Owner.SetActive(false);
    }

    /// <summary>Frees all, and gathers them under one parent.</summary>
    public static void Free<T>(this List<T> pool, SceneObject pParent) where T : Component
    {
        foreach (var item in pool) item.Owner.SetParent(pParent);
        pool.Free();
    }

    /// <summary>Adds switched-off copies, so that the first refresh makes none.</summary>
    public static void Prepare<T>(this List<T> pool, T template, SceneObject parent, int count, string name = "") where T : Component
    {
        for (var i = 0; i < count; i++) pool.AddCopy(template, parent, name.Length > 0 ? name : template.Name);
    }

    internal static T? TakeFree<T>(this List<T> pool, SceneObject parent) where T : Component
    {
        var item = pool.Find(static i => !i.Owner.ActiveSelf);
        item?.Owner.SetParent(parent);
        return item;
    }

    internal static T AddCopy<T>(this List<T> pool, T template, SceneObject parent, string name) where T : Component
    {
        var copy = template.Copy(parent, active: false);
        copy.Name = name;
        pool.Add(copy);
        return copy;
    }

    // Sizes of images after their sprites. SketchByWidth and SketchByHeight leave an image without a sprite as it is.

    /// <summary>For sprites, images and texts alike.</summary>
    public static void SetAlpha(this ITinted thing, float alpha) => thing.Color = thing.Color.WithAlpha(alpha);

    /// <summary>Fits the width and keeps the proportions; a smaller picture may keep its own size. Returns the new size.</summary>
    public static Vector2 SketchByWidth(this Image pImage, float pPreferredWith, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return new(pPreferredWith);
        var scale = pPreferNative && native.X < pPreferredWith ? 1 : pPreferredWith / native.X;
        return pImage.Rect.SizeDelta = native * scale;
    }

    /// <summary>The same for the height.</summary>
    public static Vector2 SketchByHeight(this Image pImage, float pPreferredHeight, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return new(pPreferredHeight);
        var scale = pPreferNative && native.Y < pPreferredHeight ? 1 : pPreferredHeight / native.Y;
        return pImage.Rect.SizeDelta = native * scale;
    }

    /// <summary>The picture's own size, cut to a largest one on each side; without a sprite that largest one.</summary>
    public static Vector2 SetNativeSize(this Image pImage, Vector2 pMaxSize) =>
        pImage.Rect.SizeDelta = pImage.Sprite is { } sprite ? Vector2.Min(pMaxSize, sprite.Size) : pMaxSize;

    public static int SceneObjectId(this Component target) => target.Owner.InstanceId;
}
