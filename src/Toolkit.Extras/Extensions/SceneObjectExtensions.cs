namespace Runtime.Extensions;

/// <summary>Changes to a scene object that do nothing when it is already as wanted.</summary>
public static class SceneObjectExtensions
{
    public static void SetActiveWithCheck(this SceneObject sceneObject, bool isActive)
    {
        if (sceneObject.ActiveSelf != isActive) sceneObject.SetActive(isActive);
    }

    public static T GetOrAddComponent<T>(this SceneObject sceneObject) where T : Component, new() => sceneObject.GetOrAdd<T>();
}
