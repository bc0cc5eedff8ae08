/*
 * Passes pending notifications between the manager's list and the service as the focus changes. On
 * leaving, HandOverQueue schedules the queued entries and the serializer stores those to be kept;
 * on return, OnForegrounding rebuilds the list from that store alone. In queue modes OnFrame drops
 * entries whose time has passed, while OnNotificationReceived reports those the service delivers
 * in front.
 */
namespace Vantle.Service;

// Behind other windows the service holds the notifications; in front the manager does.
public sealed partial class NotificationsManager
{
    /// <summary>A queued notification that is due sooner than this is dropped when the program is left.</summary>
    public static readonly TimeSpan MinimumNotificationTime = TimeSpan.FromSeconds(2);

    /// <summary>
    /// Set before either focus handler runs; OnNotificationReceived ignores deliveries while it is
    /// false.
    /// </summary>
    private bool m_inForeground = true;

    /// <summary>Hands the queued notifications to the service, and stores those that must outlast a return or a restart.</summary>
    public void OnBackgrounding()
    {
        if (ReadyPlatform is not { } platform) return;
        platform.OnBackground();
        if (Has(OperatingMode.Queue)) HandOverQueue(platform);
        var clears = Has(OperatingMode.ClearOnForegrounding);
        var reschedules = Has(OperatingMode.RescheduleAfterClearing);
        // Runs after the handover, since only scheduled entries are stored. A mode that clears
        // without rescheduling stores an empty list, which replaces the earlier one.
        Serializer?.Serialize(PendingNotifications.FindAll(entry => entry.Scheduled && (!clears || (reschedules && entry.Reschedule))));
    }

    protected override void OnFocus(bool focused)
    {
        if (Platform == null || !Initialized) return;
        m_inForeground = focused;
        if (focused) OnForegrounding();
        else OnBackgrounding();
    }

    /// <summary>
    /// Quitting takes the same path as losing the focus, so the queue is handed over and stored.
    /// </summary>
    protected override void OnQuit() => OnFocus(false);

    protected override void OnFrame()
    {
        if (!Has(OperatingMode.Queue)) return;
        for (var i = PendingNotifications.Count - 1; i >= 0; i--)
        {
            // A listener may have cancelled entries.
            if (i >= PendingNotifications.Count || PendingNotifications[i].DeliveryTime >= Now) continue;
            var expired = PendingNotifications[i];
            // Removed before the event, so a listener no longer finds the entry in the list.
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
        // Entries that were not stored end here; the rest come back from the serializer.
        PendingNotifications.Clear();
        platform.OnForeground();
        var stillAhead = (Serializer?.Deserialize(platform) ?? []).Where(static saved => saved.DeliveryTime > Now);
        if (!Has(OperatingMode.ClearOnForegrounding))
        {
            PendingNotifications.AddRange(stillAhead);
            return;
        }
        // Must come before the loop below: without a queue, ScheduleNotification goes straight to
        // the service, and a later cancel would wipe out the new schedules.
        platform.CancelAllScheduledNotifications();
        if (!Has(OperatingMode.RescheduleAfterClearing)) return;
        // The store does not hold the mark, but in this mode only marked entries were saved, so
        // each gets it back.
        foreach (var saved in stillAhead) ScheduleNotification(saved.Notification, saved.DeliveryTime)?.Reschedule = true;
    }

    private void HandOverQueue(NotificationsPlatform platform)
    {
        var entries = PendingNotifications;
        entries.RemoveAll(static entry => !entry.Scheduled && entry.DeliveryTime - Now < MinimumNotificationTime);
        // A single entry with its own number turns automatic numbering off for all.
        var numbersBadges = AutoBadging && entries.TrueForAll(static entry => entry.Notification.BadgeNumber == 0);
        if (numbersBadges) entries.Sort(static (a, b) => a.DeliveryTime.CompareTo(b.DeliveryTime));
        var queued = entries.FindAll(static entry => !entry.Scheduled);
        for (var i = queued.Count - 1; i >= 0; i--)
        {
            var notification = queued[i].Notification;
            // Queued entries due at 10:00, 11:00 and 12:00 get 1, 2 and 3, though the last is
            // scheduled first.
            if (numbersBadges) notification.BadgeNumber = i + 1;
            platform.ScheduleNotification(notification, queued[i].DeliveryTime);
            queued[i].Schedule();
            // A number left here would be stored, and would stop the numbering at the next
            // handover.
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
