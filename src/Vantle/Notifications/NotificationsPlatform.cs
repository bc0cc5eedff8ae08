using System.Collections;

namespace Vantle.Service;

/// <summary>The manager's adapter to the notification service. Without a service, its operations do nothing.</summary>
public sealed class NotificationsPlatform : IDisposable
{
    private static readonly PerRun<INotificationService?> s_service = new();

    private readonly INotificationService? m_service = Service;

    public NotificationsPlatform(NotificationOptions options)
    {
        m_service?.Initialize(options);
        m_service?.Received += OnLocalNotificationReceived;
    }

    public event Action<GameNotification>? NotificationReceived;

    /// <summary>Set it before the manager is initialised.</summary>
    public static INotificationService? Service { get => s_service.Value; set => s_service.Value = value; }

    public GameNotification CreateNotification() => new();

    /// <summary>Schedules a copy of the notification, and stores the service's id in it.</summary>
    public void ScheduleNotification(GameNotification gameNotification, DateTime deliveryTime)
    {
        ArgumentNullException.ThrowIfNull(gameNotification);
        if (m_service != null) gameNotification.Id = m_service.Schedule(gameNotification.Record, deliveryTime);
    }

    public void CancelNotification(int notificationId) => m_service?.CancelScheduled(notificationId);
    public void DismissNotification(int notificationId) => m_service?.RemoveDelivered(notificationId);
    public void CancelAllScheduledNotifications() => m_service?.CancelAllScheduled();
    public void DismissAllDisplayedNotifications() => m_service?.RemoveAllDelivered();
    public GameNotification? GetLastNotification() => m_service?.LastResponded is { } record ? new(record) : null;
    public void OnForeground() => m_service?.ClearBadge();

    /// <summary>The service needs no notice of this.</summary>
    public void OnBackground() { }

    /// <summary>A routine that ends when the user has answered.</summary>
    public IEnumerator RequestNotificationPermission()
    {
        var request = m_service?.RequestPermission();
        while (request is { IsCompleted: false }) yield return null;
    }

    public void Dispose() => m_service?.Received -= OnLocalNotificationReceived;

    private void OnLocalNotificationReceived(NotificationRecord record) => NotificationReceived?.Invoke(new(record));
}
