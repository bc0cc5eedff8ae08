namespace Runtime.Manager;

/// <summary>A manager that outlives the scene that brought it along. Those of later scenes destroy themselves.</summary>
public abstract class LastingManager<T> : OnlyOne<T> where T : LastingManager<T>
{
    /// <summary>The manager. Null before the first scene that has one.</summary>
    public static T Instance => Latest!;

    protected override void OnAccepted() => Owner.KeepAcrossScenes();
}
