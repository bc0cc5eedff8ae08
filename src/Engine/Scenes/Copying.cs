namespace Engine;

/// <summary>A field that copies of an object do not take over.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>
/// Copies objects with their subtrees. References inside the tree point into the copy; others stay. Delegates, routines, tweens and
/// tasks are not copied.
/// </summary>
public static class Copying
{
    /// <summary>
    /// The copy hangs under the parent (or at the active scene's root) with the template's local placement and
    /// exactly its name. Born inactive when asked, so that fields can be set before its created hooks run.
    /// </summary>
    public static SceneObject Copy(this SceneObject template, SceneObject? parent = null, bool? active = null)
    {
        var copy = Detached(template);
        if (active is { } wanted) copy.SetActive(wanted);
        if (parent != null) parent.Add(copy);
        else Scenes.Active.Add(copy);
        return copy;
    }

    /// <summary>Copies the component's object and gives the copy's own component.</summary>
    public static T Copy<T>(this T template, SceneObject? parent = null, bool? active = null) where T : Component =>
        template.TwinIn(template.Owner.Copy(parent, active));

    /// <summary>A copy that belongs to no scene, for use as a template. Adding it to one wakes it.</summary>
    public static SceneObject CopyDetached(this SceneObject template) => Detached(template);

    /// <summary>The same for a component's object; gives the copy's own component.</summary>
    public static T CopyDetached<T>(this T template) where T : Component => template.TwinIn(Detached(template.Owner));

    private static T TwinIn<T>(this T template, SceneObject copy) where T : Component =>
        (T)copy.ComponentList[template.Owner.ComponentList.TakeWhile(c => c != template).Count(static c => !c.Dead)];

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
}

/// <summary>
/// Marks a plain class that belongs to its component: a copy of the component gets its own, with references mapped into the copy.
/// </summary>
public interface ICopiedWithOwner;

/// <summary>Marks running things, such as tweens and routines, which a copy of their owner does not take over.</summary>
public interface INotCopied;
