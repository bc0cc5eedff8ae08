namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Operations on the direct children of an object. <c>Path</c> and <c>GetOrAdd</c> are members of the object itself.</summary>
public static class SceneObjectExtensions
{
    /// <summary>Calls the action on each child. Going forward, children that it adds are visited too.</summary>
    public static void PerformActionOnChildren(this SceneObject parent, Action<SceneObject> action, bool reverseOrder = false)
    {
        if (reverseOrder)
            for (var i = parent.Children.Count - 1; i >= 0; i--) action(parent.Children[i]);
        else
            for (var i = 0; i < parent.Children.Count; i++) action(parent.Children[i]);
    }

    /// <summary>Sets the layer of the direct children only.</summary>
    public static void SetLayerRecursively(this SceneObject go, int layer) => go.PerformActionOnChildren(child => child.Layer = layer);

    /// <summary>Puts the direct children on the lowest layer of the mask, or on layer 0 for an empty one.</summary>
    public static void SetLayerRecursively(this SceneObject go, LayerMask mask) =>
        go.SetLayerRecursively(int.TrailingZeroCount(mask.Value) % 32);
}
