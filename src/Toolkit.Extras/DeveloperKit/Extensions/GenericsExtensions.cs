namespace tovik_sdk.Scripts.ExtensionMethods;

/// <summary>Short forms for any component.</summary>
public static class GenericsExtensions
{
    /// <summary>Null for a destroyed component, so that <c>?.</c> skips it.</summary>
    public static T? OrNull<T>(this T? obj) where T : Component => obj.IsAlive() ? obj : null;
    public static SceneObject? OrNull(this SceneObject? obj) => obj.IsAlive() ? obj : null;

    public static void SetActive<T>(this T obj, bool active) where T : Component => obj.Owner.SetActive(active);
}
