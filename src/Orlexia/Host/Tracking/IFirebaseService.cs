namespace Orlexia.Shared;

/// <summary>An analytics service that takes the package's own records.</summary>
public interface IFirebaseService
{
    void LogEvent(EventTrackingBase record);
}
