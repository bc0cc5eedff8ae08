namespace Runtime.Manager;

/// <summary>A manager that scenes bring along and that outlives them: the first one stays, later ones go with their objects.</summary>
public abstract class LastingManager<T> : Component where T : LastingManager<T>
{
    public static T Instance { get; private set; } = null!;

    protected override void OnCreated()
    {
        if (Instance.IsAlive())
        {
            Owner.Destroy();
            return;
        }
        Instance = (T)this;
        Owner.KeepAcrossScenes();
    }
}
