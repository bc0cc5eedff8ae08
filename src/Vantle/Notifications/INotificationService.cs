namespace Vantle.Service;

/// <summary>The system's service that shows notifications at a set time.</summary>
public interface INotificationService
{
    event Action<NotificationRecord>? Received;

    /// <summary>The notification through which the user last opened the program; null when there is none.</summary>
    NotificationRecord? LastResponded { get; }

    void Initialize(NotificationOptions options);
    /// <summary>Ends when the user has answered, either way.</summary>
    Task RequestPermission();
    /// <summary>Schedules the record once, at a local time, in place of one with the same id. Returns its id, or a new one.</summary>
    int Schedule(NotificationRecord record, DateTime deliveryTime);
    void CancelScheduled(int id);
    void CancelAllScheduled();
    void RemoveDelivered(int id);
    void RemoveAllDelivered();
    void ClearBadge();
}
