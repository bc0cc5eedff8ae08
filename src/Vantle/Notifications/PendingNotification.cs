namespace Vantle.Service;

/// <summary>A notification that waits for its local delivery time.</summary>
public sealed class PendingNotification(GameNotification notification, DateTime deliveryTime, bool scheduled = false)
{
    public GameNotification Notification { get; } = notification ?? throw new ArgumentNullException(nameof(notification));
    public DateTime DeliveryTime { get; } = deliveryTime;
    /// <summary>Whether the service has it.</summary>
    public bool Scheduled { get; private set; } = scheduled;
    /// <summary>Whether it is queued again after the program has come back to the front and cleared all.</summary>
    public bool Reschedule { get; set; }

    public void Schedule() => Scheduled = true;
}

/// <summary>Keeps pending notifications over a restart.</summary>
public interface IPendingNotificationsSerializer
{
    void Serialize(IList<PendingNotification> notifications);
    /// <summary>Null when nothing is stored, or it cannot be read.</summary>
    IList<PendingNotification>? Deserialize(NotificationsPlatform platform);
}

/// <summary>A notification as the system's service knows it.</summary>
public record struct NotificationRecord
{
    public int? Identifier { get; set; }
    public string? Title { get; set; }
    public string? Text { get; set; }
    public string? Data { get; set; }
    /// <summary>0 shows no number.</summary>
    public int Badge { get; set; }
    public bool ShowInForeground { get; set; }
}
