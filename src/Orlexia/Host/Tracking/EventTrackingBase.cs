namespace Orlexia.Shared;

/// <summary>Base of the package's analytics records; their properties are the parameters.</summary>
public abstract record EventTrackingBase
{
    public void Track()
    {
        if (IOptionalService<IFirebaseService>.TryGet(out var service)) service.LogEvent(this);
        else Log.Warning("Failed to log event because IFirebaseService was not found.");
    }
}
