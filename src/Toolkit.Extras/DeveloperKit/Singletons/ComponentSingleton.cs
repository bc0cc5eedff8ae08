namespace tovik_sdk.Runtime.SystemDesign;

/// <summary>A component of which one exists, and which survives scene loads.</summary>
public abstract class ComponentSingleton<T> : OnlyOne<T> where T : ComponentSingleton<T>
{
    /// <summary>The living one, or null.</summary>
    public static T? Instance => Current;

    protected override void OnAccepted() => Owner.KeepAcrossScenes();
}
