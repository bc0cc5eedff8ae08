/*
 * Checks which reminders are handed to the system, by reading the lines of reminders.txt.
 * StartReminders goes through the game's own component, while StartManager drives the notification
 * manager alone in a chosen mode. Both start the services first and then run some frames, because
 * the initialisation takes several. A line holds the time in 16 characters, then the badge, the
 * title and the body, and the tests cut it at these fixed places.
 */
using Vantle.Service;
using static Vantle.Service.NotificationsManager;

namespace GameTests;

public sealed class ReminderTests : PlayerSession
{
    private static DateTime Now => Time.UtcNow.ToLocalTime();
    private static string[] Listed => File.ReadAllLines(Files.InData("reminders.txt"));

    private LiveOps.GameNotification StartReminders()
    {
        StartServices();
        var reminders = new LiveOps.GameNotification();
        Scenes.Active.Add(new("Reminders") { reminders });
        App.Run(.2f);
        return reminders;
    }

    private NotificationsManager StartManager(OperatingMode mode = OperatingMode.QueueClearAndReschedule)
    {
        StartServices();
        var manager = new NotificationsManager { Mode = mode };
        Scenes.Active.Add(new("Manager") { manager });
        // Until IEInit has run, the manager refuses calls by throwing.
        Assert.Throws<InvalidOperationException>(manager.CancelAllNotifications);
        manager.StartRoutine(manager.IEInit());
        App.Run(.2f);
        return manager;
    }

    [Theory]
    [InlineData("leave", 5), InlineData("quit", 5), InlineData("leave pause", 5), InlineData("pause leave quit", 5)]
    [InlineData("leave pause resume return", 0), InlineData("pause leave return resume", 0), InlineData("pause resume leave", 5)]
    public void EachReminderIsListedOnceWhileThePlayerIsAway(string notices, int count)
    {
        // Losing the focus and being paused may overlap in either order, and quitting can follow
        // both. The same five reminders must come out of it without doubles.
        StartReminders();
        foreach (var notice in notices.Split(' '))
        {
            if (notice is "leave" or "return") App.SetFocused(notice == "return");
            else if (notice is "pause" or "resume") App.SetPaused(notice == "pause");
            else App.Quit();
        }
        // The first ten characters are the date. Five lines with five dates mean that none was
        // written twice.
        Assert.Equal((count, count), (Listed.Length, Listed.DistinctBy(static line => line[..10]).Count()));

        KillAndRestart();
        StartReminders();
        Assert.Empty(Listed);
    }

    [Fact]
    public void RemindersFallOnTheHoursAndDaysOfTheirRows()
    {
        var friday = Vantle.TimeHelper.GetStartTimeOfNextWeekDay(Now, DayOfWeek.Friday);
        // The clock stands at Friday, 18:30, so the first reminder is half an hour away. The hours
        // below count from the start of that Friday: 4 * 24 + 18 is Tuesday at 18:00, 7 * 24 + 12
        // the next Friday at noon, which is the line that names the event.
        App.Skip((friday.AddHours(18.5) - Now).TotalSeconds);
        StartReminders().SendNotifications("Grill Rush");
        App.SetFocused(false);
        int[] hours = [19, 4 * 24 + 18, 7 * 24 + 12, 8 * 24 + 18, 15 * 24 + 18, 29 * 24 + 18];
        Assert.Equal(hours.Select((hour, i) => $"{friday.AddHours(hour):yyyy-MM-dd HH:mm} | badge {i + 1}"), Listed.Select(l => l[..26]));
        Assert.Contains("Grill Rush has begun!", Listed[2]);
    }

    [Fact]
    public void OnlyMarkedNotificationsComeBackAfterARestartAndExpireInFront()
    {
        var manager = StartManager();
        // One second ahead is too close: this one is missing from the list below although it is
        // marked for rescheduling.
        manager.SendNotification("too soon", "", Now.AddSeconds(1), reschedule: true);
        manager.SendNotification("once", "", Now.AddHours(1), badgeNumber: 7);
        var id = manager.SendNotification("kept", "Grüße", Now.AddHours(2), reschedule: true, data: "x")!.Notification.Id;
        App.SetFocused(false);
        Assert.Equal(["badge 7 | once | ", "badge 0 | kept | Grüße"], Listed.Select(static line => line[19..]));

        KillAndRestart();
        manager = StartManager();
        var expired = new List<GameNotification>();
        manager.LocalNotificationExpired += entry => expired.Add(entry.Notification);
        // Three hours pass both due times. Had "once" come back after the restart, it would expire
        // here as well.
        App.Skip(3 * 3600);
        App.Run(.1f);
        Assert.Equal([(id, "Grüße", "x")], expired.Select(static n => (n.Id, n.Body, n.Data)));
    }

    [Fact]
    public void AFolderThatTakesNoRemindersIsReportedOnce()
    {
        // A folder under the file's name makes the writing fail. Without a queue each of the three
        // notifications is written at once, so three failures must lead to one warning.
        Directory.CreateDirectory(Files.InData("reminders.txt"));
        var manager = StartManager(OperatingMode.NoQueue);
        for (var i = 1; i <= 3; i++) manager.SendNotification("now", "", Now.AddHours(i));
        Assert.Single(Logged(LogLevel.Warning), static line => line.Contains("reminders could not be written"));
    }

    [Fact]
    public void ACutFileCountsAsNoneAndWithoutAQueueTheServiceHearsAtOnce()
    {
        Vantle.Debug.EnableForThisRun();
        ExpectError("EndOfStream");
        // The saved file ends too early, so reading it throws. The manager must then start with
        // nothing pending and still take new notifications.
        File.WriteAllBytes(Files.InData(DEFAULT_FILENAME), [1, 0, 0, 0, 2, 0, 0, 0, 1]);
        var manager = StartManager(OperatingMode.NoQueue);
        Assert.Empty(manager.PendingNotifications);
        var sent = manager.SendNotification("now", "", Now.AddHours(1))!;
        // The player has not left, yet the line is there: without a queue, sending and cancelling
        // reach the file at once.
        Assert.Single(Listed);
        manager.CancelNotification(sent.Notification.Id!.Value);
        Assert.Empty(Listed);
    }
}
