namespace Orlexia.Shared.Extensions;

/// <summary>Small operations on components and objects, and lists that serve as pools of views.</summary>
public static class ComponentExtensions
{
    /// <summary>Switches the component's object; a null or destroyed component is logged.</summary>
    public static void SetActive(this Component? target, bool value) => Vantle.ComponentExtension.SetActive(target, value);

    public static void SetPosition(this Component target, Vector3 pPos) => target.Transform.Position = pPos;
    public static void SetScale(this Component target, Vector3 pScale) => target.Transform.LocalScale = pScale;
    public static void SetAlpha(this ITinted image, float alpha) => image.Color = image.Color.WithAlpha(alpha);

    public static void DestroyChildren(this Transform t)
    {
        foreach (var child in t.Owner.Children) child.Destroy();
    }

    /// <summary>Switches every element of a pool off.</summary>
    public static void Free<T>(this List<T> pool) where T : Component
    {
        foreach (var item in pool) item?.Owner.SetActive(false);
    }

    public static void Free(this List<SceneObject> pool)
    {
        foreach (var item in pool) item?.SetActive(false);
    }

    /// <summary>The first element that is switched off, or else a switched-off copy of the first. Null for an empty pool.</summary>
    public static T? Obtain<T>(this List<T> pool, SceneObject? parent = null) where T : Component
    {
        if (pool is not [{ } first, ..]) return null;
        return pool.Find(static item => !item.Owner.ActiveSelf) ?? pool.Grow(first.Copy(parent ?? first.Owner.Parent, active: false));
    }

    /// <inheritdoc cref="Obtain{T}"/>
    public static SceneObject? Obtain(this List<SceneObject> pool, SceneObject? parent = null)
    {
        if (pool is not [{ } first, ..]) return null;
        return pool.Find(static item => !item.ActiveSelf) ?? pool.Grow(first.Copy(parent ?? first.Parent, active: false));
    }

    /// <summary>Obtains an element of a pool that is not empty, and switches it on.</summary>
    public static T ShowNext<T>(this List<T> pool) where T : Component
    {
        var item = pool.Obtain()!;
        item.Owner.SetActive(true);
        return item;
    }

    /// <inheritdoc cref="ShowNext{T}"/>
    public static SceneObject ShowNext(this List<SceneObject> pool)
    {
        var item = pool.Obtain()!;
        item.SetActive(true);
        return item;
    }

    private static T Grow<T>(this List<T> pool, T copy)
    {
        pool.Add(copy);
        return copy;
    }
}
