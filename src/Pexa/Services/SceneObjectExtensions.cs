namespace Pexa;

/// <summary>Lets <c>??</c> and <c>?.</c> treat what was destroyed as null.</summary>
public static class SceneObjectExtensions
{
    public static T? OrNull<T>(this T? component) where T : Component => component.IsAlive() ? component : null;
    public static SceneObject? OrNull(this SceneObject? sceneObject) => sceneObject.IsAlive() ? sceneObject : null;
}
