using System.Collections;
using System.Globalization;

namespace Vantle.Service;

/// <summary>
/// Keeps the reminders that the system shows while the program is not in front. Run <see cref="IEInit"/> first: every other
/// operation throws before that.
/// </summary>
public sealed class NotificationsManager : OnlyOne<NotificationsManager>
{
    public const string DEFAULT_FILENAME = "notifications.bin";
    /// <summary>A queued notification that is due sooner than this is dropped when the program is left.</summary>
    public static readonly TimeSpan MinimumNotificationTime = TimeSpan.FromSeconds(2);

    private bool m_inForeground = true;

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

    // Behind other windows the service holds the notifications; in front the manager does.

    /// <summary>Hands the queued notifications to the service, and stores those that must outlast a return or a restart.</summary>
    public void OnBackgrounding()
    {
        if (ReadyPlatform is not { } platform) return;
        platform.OnBackground();
        if (Has(OperatingMode.Queue)) HandOverQueue(platform);
        var clears = Has(OperatingMode.ClearOnForegrounding);
        var reschedules = Has(OperatingMode.RescheduleAfterClearing);
        Serializer?.Serialize(PendingNotifications.FindAll(entry => entry.Scheduled && (!clears || (reschedules && entry.Reschedule))));
    }

    protected override void OnFocus(bool focused)
    {
        if (Platform == null || !Initialized) return;
        m_inForeground = focused;
        if (focused) OnForegrounding();
        else OnBackgrounding();
    }

    protected override void OnQuit() => OnFocus(false);

    protected override void OnFrame()
    {
        if (!Has(OperatingMode.Queue)) return;
        for (var i = PendingNotifications.Count - 1; i >= 0; i--)
        {
            // A listener may have cancelled entries.
            if (i >= PendingNotifications.Count || PendingNotifications[i].DeliveryTime >= Now) continue;
            var expired = PendingNotifications[i];
            PendingNotifications.RemoveAt(i);
            LocalNotificationExpired?.Invoke(expired);
        }
    }

    protected override void OnDestroyed()
    {
        Platform?.NotificationReceived -= OnNotificationReceived;
        Platform?.Dispose();
        m_inForeground = false;
    }

    private void OnForegrounding()
    {
        if (Platform is not { } platform) return;
        PendingNotifications.Clear();
        platform.OnForeground();
        var stillAhead = (Serializer?.Deserialize(platform) ?? []).Where(static saved => saved.DeliveryTime > Now);
        if (!Has(OperatingMode.ClearOnForegrounding))
        {
            PendingNotifications.AddRange(stillAhead);
            return;
        }
        platform.CancelAllScheduledNotifications();
        if (!Has(OperatingMode.RescheduleAfterClearing)) return;
        foreach (var saved in stillAhead) ScheduleNotification(saved.Notification, saved.DeliveryTime)?.Reschedule = true;
    }

    private void HandOverQueue(NotificationsPlatform platform)
    {
        var entries = PendingNotifications;
        entries.RemoveAll(static entry => !entry.Scheduled && entry.DeliveryTime - Now < MinimumNotificationTime);
        var numbersBadges = AutoBadging && entries.TrueForAll(static entry => entry.Notification.BadgeNumber == 0);
        if (numbersBadges) entries.Sort(static (a, b) => a.DeliveryTime.CompareTo(b.DeliveryTime));
        var queued = entries.FindAll(static entry => !entry.Scheduled);
        for (var i = queued.Count - 1; i >= 0; i--)
        {
            var notification = queued[i].Notification;
            if (numbersBadges) notification.BadgeNumber = i + 1;
            platform.ScheduleNotification(notification, queued[i].DeliveryTime);
            queued[i].Schedule();
            if (numbersBadges) notification.BadgeNumber = 0; // only the service's copy keeps the number
        }
    }

    private void OnNotificationReceived(GameNotification deliveredNotification)
    {
        if (!m_inForeground || FindPending(deliveredNotification.Id) is not { } delivered) return;
        LocalNotificationDelivered?.Invoke(delivered);
        PendingNotifications.Remove(delivered);
    }
}
