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
