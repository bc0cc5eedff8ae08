using System.Collections;
using System.Globalization;

namespace Vantle.Service;

/// <summary>
/// Keeps the reminders that the system shows while the program is not in front. Run <see cref="IEInit"/> first: every other
/// operation throws before that.
/// </summary>
public sealed partial class NotificationsManager : OnlyOne<NotificationsManager>
{
    [Flags]
    public enum OperatingMode
    {
        NoQueue = 0,
        /// <summary>Notifications are handed to the service only when the program loses the focus.</summary>
        Queue = 1,
        /// <summary>All that is scheduled is cancelled when the program comes back.</summary>
        ClearOnForegrounding = 2,
        /// <summary>Notifications that are marked for it are queued again after that.</summary>
        RescheduleAfterClearing = 4,
        QueueAndClear = Queue | ClearOnForegrounding,
        QueueClearAndReschedule = QueueAndClear | RescheduleAfterClearing,
    }

    public const string DEFAULT_FILENAME = "notifications.bin";

    /// <summary>A pending notification was delivered while the program was in front.</summary>
    public event Action<PendingNotification>? LocalNotificationDelivered;
    /// <summary>The time of a queued notification has passed while the program ran.</summary>
    public event Action<PendingNotification>? LocalNotificationExpired;

    /// <summary>Made when first asked for; such a one outlives all scenes.</summary>
    public static NotificationsManager Instance => Current ?? Create();

    public OperatingMode Mode { get; init; } = OperatingMode.QueueClearAndReschedule;
    /// <summary>Numbers the badges in the order of delivery, unless a notification brings a number of its own.</summary>
    public bool AutoBadging { get; init; } = true;
    public bool Initialized { get; private set; }
    public NotificationsPlatform? Platform { get; set; }
    public List<PendingNotification> PendingNotifications { get; set; } = [];
    /// <summary>A file in the data folder, unless another one is set before the initialisation.</summary>
    public IPendingNotificationsSerializer? Serializer { get; set; }

    private static DateTime Now => Time.UtcNow.ToLocalTime();

    private NotificationsPlatform? ReadyPlatform =>
        Initialized ? Platform : throw new InvalidOperationException("Must call Initialize() first.");

    /// <summary>Connects to the service and asks for the user's permission. A second run does nothing.</summary>
    public IEnumerator IEInit()
    {
        if (Initialized) yield break;
        Initialized = true;
        Platform = new(new("notifications", "Notifications", "Game notifications"));
        PendingNotifications = [];
        Platform.NotificationReceived += OnNotificationReceived;
        Serializer ??= new DefaultSerializer(Files.InData(DEFAULT_FILENAME));
        yield return Platform.RequestNotificationPermission();
        OnForegrounding();
    }

    public GameNotification? CreateNotification() => ReadyPlatform?.CreateNotification();

    /// <summary>Queues the notification, or schedules it at once in a mode without a queue. Null for a null notification.</summary>
    public PendingNotification? ScheduleNotification(GameNotification? notification, DateTime deliveryTime)
    {
        if (ReadyPlatform is not { } platform || notification == null) return null;
        var isQueued = Has(OperatingMode.Queue);
        if (isQueued) notification.Id ??= NewId();
        else platform.ScheduleNotification(notification, deliveryTime);
        var pending = new PendingNotification(notification, deliveryTime, scheduled: !isQueued);
        PendingNotifications.Add(pending);
        return pending;
    }

    /// <summary>Creates a notification and schedules it for a local time.</summary>
    public PendingNotification? SendNotification(string title, string body, DateTime deliveryTime, int? badgeNumber = null,
        bool reschedule = false, string? data = null)
    {
        if (CreateNotification() is not { } notification) return null;
        notification.Title = title;
        notification.Body = body;
        notification.Data = data;
        notification.BadgeNumber = badgeNumber ?? 0;
        var pending = ScheduleNotification(notification, deliveryTime);
        pending?.Reschedule = reschedule;
        Debug.Log($"Queued Notification ID \"{notification.Id}\" at time {deliveryTime:HH:mm}");
        return pending;
    }

    public void CancelNotification(int notificationId)
    {
        if (ReadyPlatform is not { } platform) return;
        platform.CancelNotification(notificationId);
        if (FindPending(notificationId) is { } pending) PendingNotifications.Remove(pending);
    }

    public void CancelAllNotifications()
    {
        if (ReadyPlatform is not { } platform) return;
        platform.CancelAllScheduledNotifications();
        PendingNotifications.Clear();
    }

    public void DismissNotification(int notificationId) => ReadyPlatform?.DismissNotification(notificationId);
    public void DismissAllNotifications() => ReadyPlatform?.DismissAllDisplayedNotifications();

    /// <summary>The notification through which the user last opened the program; null when there is none.</summary>
    public GameNotification? GetLastNotification() => ReadyPlatform?.GetLastNotification();

    private static NotificationsManager Create()
    {
        var manager = new NotificationsManager();
        Scenes.Kept.Add(new(nameof(NotificationsManager)) { manager });
        return manager;
    }

    private bool Has(OperatingMode flags) => (Mode & flags) == flags;

    private PendingNotification? FindPending(int? id) => PendingNotifications.Find(pending => pending.Notification.Id == id);

    /// <summary>A hash of the time. Notifications of the same instant take the numbers after it.</summary>
    private int NewId()
    {
        var id = RUtil.GetStableHashCode(Now.ToString("yyMMddHHmmssffffff", CultureInfo.InvariantCulture));
        if (id < 0) id = unchecked(-id);
        while (FindPending(id) != null) id++;
        return id;
    }
}
