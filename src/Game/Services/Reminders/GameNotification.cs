using System.Collections;
using Runtime.Manager;
using Vantle.Service;

namespace LiveOps;

/// <summary>Plans the reminders for a player who is away: one for the next evening, some for a long absence, and an event's.</summary>
public sealed class GameNotification : LastingManager<GameNotification>
{
    private const string NoActive = "no_active", Event = "event";

    /// <summary>The ids of what is planned, by the event's name; the everyday reminders stand under the empty name.</summary>
    private readonly Dictionary<string, List<int>> m_planned = [];
    private bool m_initialized;

    private static NotificationsManager Manager => NotificationsManager.Instance;
    private static DateTime Now => Time.UtcNow.ToLocalTime();

    /// <summary>Plans the everyday reminders, and those of the event if one is named. They replace the ones planned before.</summary>
    public void SendNotifications(string? eventName)
    {
        var now = Now;
        var ids = CancelPlanned("");
        if (DataConfigCollection.Instance.GetRandomDailyNotification() is { } daily)
            Send(ids, daily, Application.ProductName, NextHour(daily));
        foreach (var row in RowsOf(NoActive)) Send(ids, row, Application.ProductName, NextHour(row).AddDays(row.delay));
        SentNotificationsOfEvent(eventName);

        DateTime NextHour(NotificationConfig row) => now.AddSeconds(TimeHelper.GetSecondsTillTargetHour(now, row.time));
    }

    /// <summary>Plans only the event's reminders. Does nothing without a name.</summary>
    public void SentNotificationsOfEvent(string? eventName)
    {
        if (string.IsNullOrEmpty(eventName)) return;
        var now = Now;
        var ids = CancelPlanned(eventName);
        foreach (var row in RowsOf(Event))
            Send(ids, row, eventName, now.AddSeconds(TimeHelper.GetSecondsTillDayOfWeek(row.dayOfWeek, now)).AddHours(row.time));
    }

    protected override void OnStart()
    {
        if (IsAccepted) StartRoutine(IEStart());
    }

    protected override void OnPause(bool paused) => Plan(isAway: paused || !Application.IsFocused);

    // A window can be left or closed without ever being minimised.
    protected override void OnFocus(bool focused)
    {
        if (!focused) Plan(isAway: true);
    }

    protected override void OnQuit() => Plan(isAway: true);

    private IEnumerator IEStart()
    {
        yield return Manager.IEInit();
        m_initialized = true;
        Manager.CancelAllNotifications();
    }

    /// <summary>The manager may have heard of the lost focus before this object, so it is asked to hand the reminders over.</summary>
    private void Plan(bool isAway)
    {
        if (!m_initialized) return;
        SendNotifications(null);
        if (isAway) Manager.OnBackgrounding();
    }

    private List<int> CancelPlanned(string eventName)
    {
        foreach (var id in m_planned.GetValueOrDefault(eventName) ?? []) Manager.CancelNotification(id);
        return m_planned[eventName] = [];
    }

    private static IEnumerable<NotificationConfig> RowsOf(string type) =>
        DataConfigCollection.Instance.notifications.Where(row => row.type == type);

    private static void Send(List<int> ids, NotificationConfig row, string name, DateTime deliveryTime)
    {
        var sent = Manager.SendNotification(LocalizationNotif.Get(row.title, name), LocalizationNotif.Get(row.body, name), deliveryTime);
        if (sent?.Notification.Id is { } id) ids.Add(id);
    }
}
