namespace Engine;

public static class AliveExtensions
{
    /// <summary>True for an object that exists and was not destroyed.</summary>
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? o) => o is { IsDestroyed: false };
    public static bool IsAlive([NotNullWhen(true)] this Component? c) => c is { Dead: false, Owner.IsDestroyed: false };
}
