/*
 * Tests when a live event opens, counts down, ends and makes way for the next one while the clock
 * runs, jumps or is turned back. A SmallHost starts at a chosen time, WinLevel gives the event a
 * chance to begin, and StayAway, Skip or SetClock moves the time in different ways. The weekly
 * window lasts from Monday 00:00 up to Friday 00:00, and SmallHost.Monday lies twelve hours into
 * it. Adding 3.5 days to that gives the end of the window, and whole weeks lead back to the same
 * point in another one.
 */
namespace OrlexiaTests;

public sealed class ScheduleTests
{
    /// <summary>
    /// The end is exclusive: Thursday 23:59:59 is still inside, while Friday 00:00:00 already gives
    /// the Monday after. The Friday and Sunday rows also get the coming window and count as closed.
    /// The last row is a Tuesday and gets the window that began the day before.
    /// </summary>
    [Theory]
    [InlineData("2025-03-31 00:00:00", "2025-03-31", "2025-04-04", true)]
    [InlineData("2025-04-03 23:59:59", "2025-03-31", "2025-04-04", true)]
    [InlineData("2025-04-04 00:00:00", "2025-04-07", "2025-04-11", false)]
    [InlineData("2025-04-25 10:00:00", "2025-04-28", "2025-05-02", false)]
    [InlineData("2025-03-30 10:00:00", "2025-03-31", "2025-04-04", false)]
    [InlineData("2025-03-25 10:00:00", "2025-03-24", "2025-03-28", true)]
    public void TheWindowIsTodaysOrElseTheNext(DateTime now, DateTime start, DateTime end, bool isOpen)
    {
        using var host = new SmallHost(DateTime.SpecifyKind(now, DateTimeKind.Utc));
        var handler = new MagicCauldronDataHandler();
        handler.Init(host.Cauldron);
        handler.GetEventScheduleComing(out var from, out var to);
        Assert.Equal(
            new { From = start, To = end, OnCheckActiveEvent = isOpen },
            new { From = from, To = to, OnCheckActiveEvent = host.Cauldron.OnCheckActiveEvent() });
    }

    /// <summary>
    /// The loop covers 522 frames of a quarter second, or 130.5 seconds. With 3,600 seconds left,
    /// 130 checks mean one each second. With 3,700 left, 1 + 70 fits a first check after a minute
    /// and one each second from then on. With 90,010 left, more than a day remains throughout and
    /// one check is enough.
    /// </summary>
    [Theory]
    [InlineData(90_010, 1)]
    [InlineData(3_700, 1 + 70)]
    [InlineData(3_600, 130)]
    public void TheCountdownLooksAtTheClockMoreOftenTowardsTheEnd(int secondsLeft, int checks)
    {
        using var host = new SmallHost(SmallHost.Monday.AddDays(3.5).AddSeconds(-secondsLeft));
        var heard = 0;
        host.Cauldron.RegisterOnUpdateTime(_ => heard++);
        host.WinLevel();
        for (var frame = 0; frame < 130 * 4 + 2; frame++) host.App.Step(.25f);
        Assert.Equal(checks, heard);
    }

    [Fact]
    public void ARunThatEndedWaitsForItsConfirmationBeforeTheNextStarts()
    {
        using var host = new SmallHost();
        var heard = new List<string>();
        host.Cauldron.RegisterOnStart(() => heard.Add("start"));
        host.Cauldron.RegisterOnEnd(() => heard.Add("end"));
        host.Cauldron.RegisterOnPlayerEnd(() => heard.Add("confirmed"));
        host.WinLevel();
        host.Cauldron.StartEvent();
        // Monday 00:00 to Friday 00:00 is 96 hours, of which 12 have passed.
        Assert.Equal((96, 12), (host.Cauldron.GetEventDuration(), host.Cauldron.GetProgressTimeEvent()));

        host.StayAway(TimeSpan.FromDays(7));
        host.WinLevel();
        // A win in the new week does not replace the old run, which stays finished until it is
        // confirmed. The confirmation below then lets the next run start without another win.
        Assert.Equal(EGameEventStatus.Finished, host.Cauldron.Status);
        host.Cauldron.CheckPlayerEndEvent();
        Assert.Equal(["start", "end", "confirmed", "start"], heard);
    }

    /// <summary>The clock is fast in between, and must not cost the rest of the week.</summary>
    [Fact]
    public void ARunThatNobodyBeganHasNothingToConfirm()
    {
        using var host = new SmallHost();
        host.WinLevel();
        // The days add up from Monday noon: Saturday is closed, Tuesday shows the first run again,
        // the next Saturday is closed, and the Monday after it opens run 2. If the early end had
        // used up the run, Tuesday would show nothing.
        foreach (var (days, shows, run) in new[] { (5, false, 1), (-4, true, 1), (4, false, 1), (2, true, 2) })
        {
            host.StayAway(TimeSpan.FromDays(days));
            host.WinLevel();
            Assert.Equal((shows, run), (host.Cauldron.IsCanShowEvent, host.Cauldron.NumJoinEvent));
        }
    }

    [Fact]
    public void AMachineThatSleptWithTheGameOpenMissesNoEnd()
    {
        using var host = new SmallHost(SmallHost.Monday.AddDays(1));
        host.WinLevel();
        host.App.Run(2);
        Assert.True(host.Cauldron.IsActive);
        // Tuesday noon plus three days is Friday noon, half a day after the end.
        var asleep = (int)TimeSpan.FromDays(3).TotalSeconds;
        host.App.Skip(asleep);
        // Skip moves the time while the game stays open. The event then tells the game how many
        // seconds it was away.
        Vantle.EventDispatcher.Raise(new Vantle.Data.JObject.AbsenceEvent(asleep));
        host.App.Run(2);
        Assert.False(host.Cauldron.IsActive);
    }

    [Fact]
    public void WinsGiveElixirAfterAFlightBackToTheRunsLastDay()
    {
        using var host = new SmallHost(SmallHost.Monday.AddDays(3));
        host.WinLevel();
        host.Cauldron.StartEvent();
        // Thursday noon plus 13 hours is Friday 01:00, after the end. Going back 17 hours gives
        // Thursday 08:00, inside the same window.
        host.StayAway(TimeSpan.FromHours(13));
        host.StayAway(TimeSpan.FromHours(-17));
        host.WinLevel();
        // One win gives 4, and 3 were there before it.
        Assert.Equal((true, 3 + 4), (host.Cauldron.IsActive, host.Cauldron.ElixirCount));
    }

    /// <summary>
    /// The run has begun by a calendar of whole months, and the next starts know one of weeks. The first of them is after a flight back.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void ARunGoesOnToItsOwnEndWhenTheCalendarChanges(bool takesPart)
    {
        using var host = new SmallHost { ScheduleEvents = EventScheduleConfig.Always };
        host.WinLevel();
        if (takesPart) host.Cauldron.StartEvent();
        host.Cauldron.ElixirCount = 23;
        host.ScheduleEvents = EventScheduleConfig.FirstHalfOfWeekSchedule;
        // The first stop is Monday 07:00 and the second Saturday noon. The weekly calendar is
        // closed on that Saturday, yet the run keeps its own end with 26 whole days left, whether
        // or not the player takes part.
        foreach (var (hours, daysLeft) in new[] { (-5, 31), (5 + 5 * 24, 26) })
        {
            host.StayAway(TimeSpan.FromHours(hours));
            Vantle.EventDispatcher.Raise(new Vantle.Data.JObject.ClockSetEvent()); // a run follows the clock as at a start
            Assert.Equal((takesPart, 23, daysLeft),
                (host.Cauldron.IsEventStarted, host.Cauldron.ElixirCount, host.Cauldron.EventTimeLeft / 86400));
        }

        // Fewer than 27 days were left, so the run is over now. Only a run that somebody began
        // waits as Finished.
        host.StayAway(TimeSpan.FromDays(27));
        Assert.Equal(takesPart ? EGameEventStatus.Finished : EGameEventStatus.Inactive, host.Cauldron.Status);
        host.Cauldron.CheckPlayerEndEvent();
        host.StayAway(TimeSpan.FromDays(3));
        host.WinLevel();
        // By now 5 + 27 + 3 = 35 days have passed since the first Monday noon. That is again a
        // Monday noon, with 3.5 days to go under the weekly calendar, which the division cuts to
        // 3.
        Assert.Equal((true, 3), (host.Cauldron.IsActive, host.Cauldron.EventTimeLeft / 86400));
    }

    [Fact]
    public void AnErrorDuringAPauseIsInTheLog()
    {
        ExpectError("broken");
        using var host = new SmallHost();
        ServiceRegistry.Get<IUpdateListenerService>().RegisterOnPause(static (_, _) => throw new InvalidOperationException("broken"));
        // The exception must end up in the log and not come out of this call, which would fail the
        // test.
        host.App.SetPaused(true);
    }

    [Fact]
    public void AClockSetBackNeitherStopsTheCountdownNorOpensAWindowTwice()
    {
        using var host = new SmallHost(SmallHost.Monday.AddDays(3.5).AddSeconds(-20));
        host.WinLevel();
        host.Cauldron.StartEvent();
        host.App.Run(2);
        host.StayAway(TimeSpan.FromMinutes(-30));
        // Two seconds of play leave 18 of the 20. The half hour back and the half hour skipped
        // cancel out, so the 20 seconds that follow cross the end.
        host.App.Skip(30 * 60);
        host.App.Run(20);
        Assert.False(host.Cauldron.IsActive);

        host.Cauldron.CheckPlayerEndEvent();
        // One day back lies in the window that was just played, so it stays shut. A week earlier
        // is a window not yet used and opens. Seven days forward return to the played one.
        foreach (var (days, opens) in new[] { (-1, false), (-7, true), (7, false) })
        {
            host.StayAway(TimeSpan.FromDays(days));
            host.Cauldron.CheckPlayerEndEvent();
            host.WinLevel();
            Assert.Equal(opens, host.Cauldron.IsActive);
        }
    }

    /// <summary>
    /// One whose last recipe was found would stay the present one until its end. One that nobody has played must not come back later over
    /// one that is played.
    /// </summary>
    [Theory]
    [InlineData(70, true, true), InlineData(70, true, false)]
    [InlineData(7, false, true), InlineData(7, false, false), InlineData(14, false, false)]
    public void ARunThatAClockAheadHasBegunMakesRoomForTodays(int daysAhead, bool isPlayedToItsEnd, bool restarts)
    {
        // The days ahead are whole weeks, so turning back lands on Monday noon, when 3.5 days are
        // left. The host is replaced in the restart case and is therefore disposed by hand.
        var host = new SmallHost(SmallHost.Monday.AddDays(daysAhead));
        host.WinLevel();
        if (isPlayedToItsEnd)
        {
            host.Cauldron.StartEvent();
            while (host.Cauldron.CollectReward() != null) { }
            host.Cauldron.CheckPlayerEndEvent();
            Assert.False(host.Cauldron.IsCanShowEvent);
        }
        if (restarts)
        {
            // The saved text is read before the host goes and is handed to the new one, which
            // starts at the default time.
            var record = Preferences.GetText("MagicCauldron");
            host.Dispose();
            host = new(record: record);
        }
        else
        {
            SetClock(host, -daysAhead);
        }
        host.WinLevel();
        Assert.Equal((true, 3), (host.Cauldron.IsCanShowEvent, host.Cauldron.EventTimeLeft / 86400));

        host.Cauldron.StartEvent();
        host.Cauldron.ElixirCount = 23;
        host.StayAway(TimeSpan.FromDays(4));
        host.WinLevel();
        // Friday noon ends today's run. It must still hold its 23 elixir, which shows that the run
        // from the future has not come back over it.
        Assert.Equal((EGameEventStatus.Finished, 23), (host.Cauldron.Status, host.Cauldron.ElixirCount));
        host.Dispose();
    }

    /// <summary>A clock that falls a week behind looks the same as one that was a week ahead.</summary>
    [Fact]
    public void ARunDoesNotMakeRoomForOneThatWasPlayed()
    {
        using var host = new SmallHost();
        host.WinLevel();
        host.Cauldron.StartEvent();
        host.StayAway(TimeSpan.FromDays(7));
        host.Cauldron.CheckPlayerEndEvent();
        SetClock(host, -7);
        // Turning back leads into the first week, whose run was played. The second run therefore
        // stays, with its count of 2.
        Assert.Equal((true, 2), (host.Cauldron.IsActive, host.Cauldron.NumJoinEvent));
    }

    /// <summary>The clock is put right on a Friday, in each frame while the invitation closes.</summary>
    [Fact]
    public void PlayDoesNotUseUpARunThatIsGivenUpMeanwhile()
    {
        // Each pass turns the clock one frame later after the click, so the change meets a
        // different moment of the closing popup.
        for (var frames = 0; frames < 6; frames++)
        {
            using var host = new SmallHost(SmallHost.Monday.AddDays(14));
            host.WinLevel();
            host.Cauldron.ShowPopupMagicCauldronStart(queue: false).Forget();
            host.App.Run(1);
            host.Popups.GetPopup<MagicCauldronPopupStart>()!.ClickPlay();
            for (var i = 0; i < frames; i++) host.App.Step();
            // Fourteen days minus ten is a Friday noon, when the window is closed. The ten days
            // added below return to the Monday of the invitation, whose run must still be
            // available.
            SetClock(host, -10);
            host.App.Run(1);

            host.StayAway(TimeSpan.FromDays(10));
            host.WinLevel();
            Assert.True(host.Cauldron.IsActive, $"after {frames} frames");
        }
    }

    /// <summary>
    /// Turns the clock of a running game and then raises the event. The turn comes first, so that
    /// listeners already read the new time.
    /// </summary>
    private static void SetClock(SmallHost host, int days)
    {
        host.App.TurnClock(days * 24 * 3600);
        Vantle.EventDispatcher.Raise(new Vantle.Data.JObject.ClockSetEvent());
    }
}
