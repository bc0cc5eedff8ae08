/*
 * Checks the game's clock and the formatting and arithmetic built on it, from a fixed Wednesday
 * noon in UTC. Time moves only through the headless app, by Run, Step or TurnClock, and network
 * answers come from Http.StandIn. TimeHelper caches what it reads, so a test that changes offsets
 * or the time zone calls ResetCache or lets time pass before it looks again.
 */
using Vantle;

namespace VantleTests;

public sealed class TimeHelperTests : IDisposable
{
    private readonly HeadlessApp _app = new(date: new DateTime(2025, 3, 5, 12, 0, 0)); // a Wednesday

    public TimeHelperTests() => Configuration.KeyValues["TARSK_TIME_API"] = "https://time.invalid/gettime.php";

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The number of parts counts units from the largest one present, and a zero in between uses up
    /// a part: 3601 seconds in two parts give "1h 0m", and the last second is cut off. 59.9996 is
    /// rounded to a full minute. 90061 is one day, one hour, one minute and one second, and asking
    /// for 0 parts still names the day.
    /// </summary>
    [Theory]
    [InlineData(.5, 2, "")]
    [InlineData(59.9996, 2, "1m")]
    [InlineData(3600, 4, "1h")]
    [InlineData(3601, 1, "1h")]
    [InlineData(3601, 2, "1h 0m")]
    [InlineData(7325, 3, "2h 2m 5s")]
    [InlineData(90061, 2, "1d 1h")]
    [InlineData(90061, 0, "1d")]
    [InlineData(61, 0, "")]
    public void CountdownsNameTheirLargestUnits(double seconds, int parts, string text) =>
        Assert.Equal(text, TimeHelper.FormatDHMs(seconds, parts));

    /// <summary>
    /// Days are split off only with four parts; with fewer, the hours run on to 25. A negative time
    /// shows as zero, and a single part prints the plain number of seconds.
    /// </summary>
    [Theory]
    [InlineData(0, 3, "0:00")]
    [InlineData(59, 3, "0:59")]
    [InlineData(90061, 4, "1d1:01:01")]
    [InlineData(90061, 3, "25:01:01")]
    [InlineData(90061, 2, "25:01")]
    [InlineData(-7200, 3, "0:00")]
    [InlineData(1.5, 1, "1.5")]
    public void CountdownsLookLikeClocks(double seconds, int parts, string text) =>
        Assert.Equal(text, TimeHelper.FormatHhMmSs(seconds, parts));

    [Theory]
    [InlineData(2040), InlineData(2300)]
    public void AClockBeyondTheSavedTimesStandsStillAndLeavesRoomForAYear(int year)
    {
        // The app made for this instance is replaced by one with a far date. Dispose runs on it
        // once more after the test, so it has to bear a second call.
        _app.Dispose();
        using var app = new HeadlessApp(date: new(year, 5, 1));
        var now = TimeHelper.GetNowTimestamp(true);
        // The sum is in int, where an overflow would wrap to a negative number and fail the
        // comparison. The clock must therefore stop at least 366 days below int.MaxValue, while
        // the plain conversion of a date goes right up to that limit.
        Assert.True(now > 2_000_000_000 && now + 366 * 86400 > now);
        Assert.Equal(now, TimeHelper.GetNow(true).ToUnixTimestampInt());
        Assert.Equal(int.MaxValue, new DateTime(year, 5, 1).ToUnixTimestampInt());
    }

    [Fact]
    public void TheClockMovesWithFramesOffsetAndServer()
    {
        var start = TimeHelper.GetNowTimestamp(true);
        Assert.Equal(new DateTime(2025, 3, 5, 12, 0, 0), TimeHelper.UnixTimestampToDateTime(start));
        // Half a second does not yet change the whole-second timestamp; the next 2.5 make it
        // three.
        _app.Run(.5f);
        Assert.Equal(start, TimeHelper.GetNowTimestamp(true));
        _app.Run(2.5f);
        Assert.Equal(start + 3, TimeHelper.GetNowTimestamp(true));

        TimeHelper.DayCheat.Value = 1;
        TimeHelper.MinuteCheat.Value = 3;
        TimeHelper.ResetCache();
        // The day and minute offsets count for nothing until Cheat is switched on. Then they add
        // 86400 + 3 * 60 seconds.
        Assert.Equal(start + 3, TimeHelper.GetNowTimestamp(true));
        TimeHelper.Cheat.Value = true;
        TimeHelper.ResetCache();
        Assert.Equal(start + 3 + 86400 + 180, TimeHelper.GetNowTimestamp(true));
        TimeHelper.Cheat.Value = false;

        Http.StandIn = _ => new(200, "1000000000");
        WebRequestHelper.Initialize();
        // The server's time replaces the local one and runs on from its arrival, so 10.5 seconds
        // later it reads ten more.
        _app.Run(10.5f);
        Assert.Equal(1000000010, TimeHelper.GetNowTimestamp(true));
    }

    /// <summary>What begins at midnight asks both.</summary>
    [Fact]
    public void TheTimestampAndTheDateShowTheSameSecondInEveryFrame()
    {
        // Starts between two whole seconds, so that a timestamp and a date rounded differently
        // would disagree in some of the 200 frames.
        _app.Run(.4f);
        TimeHelper.ResetCache();
        for (var frame = 0; frame < 200; frame++, _app.Step())
            Assert.Equal(TimeHelper.GetNow(utcTime: true).ToUnixTimestampInt(), TimeHelper.GetNowTimestamp(utcTime: true));
    }

    [Fact]
    public void WhoeverTravelsWithTheGameOpenGetsTheClockOfTheNewPlace()
    {
        using var local = new LocalZone("America/Los_Angeles");
        // Noon in UTC is 4 o'clock in Los Angeles in early March. The same moment is 21 o'clock in
        // Tokyo and 13 in Berlin.
        Assert.Equal((4, 4), Hours());
        LocalZone.Travel("Asia/Tokyo");
        TimeHelper.ResetCache(); // after a pause or the machine's sleep
        Assert.Equal((21, 21), Hours());
        LocalZone.Travel("Europe/Berlin"); // some systems learn the place later than they wake
        // ResetCache is left out on purpose of the check: after a little over a minute the new
        // zone must be noticed without it.
        _app.Run(61);
        Assert.Equal((13, 13), Hours());

        static (int, int) Hours() =>
            (TimeHelper.GetNow(utcTime: false).Hour, TimeHelper.UnixTimestampToDateTime(TimeHelper.GetNowTimestamp(utcTime: false)).Hour);
    }

    /// <summary>On days in whose night the clocks change. Some readings are skipped then, and others come twice.</summary>
    [Theory]
    [InlineData("Europe/Berlin", "2026-03-28"), InlineData("Europe/Berlin", "2026-10-24")]
    [InlineData("America/Santiago", "2026-09-05"), InlineData("America/Santiago", "2026-04-04")]
    public void TheSecondsTillALocalTimeAreThoseThatPassUntilTheClockGetsThere(string zone, string date)
    {
        using var local = new LocalZone(zone);
        var start = DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture).AddHours(12);
        _app.TurnClock((start - Time.UtcNow).TotalSeconds);
        TimeHelper.ResetCache();
        var now = TimeHelper.GetNowTimestamp(utcTime: false);
        // Tries a reading every 20 minutes over the next 30 hours, so the night in which the
        // clocks change is crossed. The first lies ten minutes ahead.
        for (var reading = now + 600; reading < now + 30 * 3600; reading += 1200)
        {
            var seconds = TimeHelper.GetSecondsTillLocal(reading);
            // The answer must be exact to the second: the clock has reached the reading after that
            // many seconds, and not one second sooner. This covers readings that are skipped as
            // well as those that come twice.
            Assert.Equal((true, false), (HasCome(reading, seconds), HasCome(reading, seconds - 1)));
        }

        // Turns the clock forward, looks, and turns it back by the same amount, so each check
        // starts from the same moment.
        bool HasCome(int reading, int seconds)
        {
            _app.TurnClock(seconds);
            var hasCome = TimeHelper.GetNow(utcTime: false).ToUnixTimestampInt() >= reading;
            _app.TurnClock(-seconds);
            return hasCome;
        }
    }

    [Fact]
    public void OnlyAnswersEndTheQuestions()
    {
        var asked = 0;
        // A failed request, text that is no number and a zero all count as no answer, and only the
        // fourth ends the asking. A fifth request would find the queue empty, and the count of 4
        // rules it out.
        var answers = new Queue<string>(["", "not a number", "0", "1000000000"]);
        Http.StandIn = call =>
        {
            // The country lookup goes through the same handler and is answered before the counter,
            // so that only requests for the time are counted.
            if (call.Url == WebRequestHelper.IP_INFO_API) return new(200, """{"ip":"1.2.3.4","country":"DE","more":1}""");
            asked++;
            return answers.Dequeue() is { Length: > 0 } answer ? new(200, answer) : new(0, error: "no route");
        };
        WebRequestHelper.Initialize();
        Assert.False(WebRequestHelper.IsOnline);
        _app.Run(1);
        Assert.True(WebRequestHelper.IsOnline);
        Assert.Equal("DE", WebRequestHelper.ipInfo.country);
        Assert.Null(TimeHelper.GetServerTimeUtc());
        _app.Run(20);
        Assert.Equal(4, asked);
        Assert.NotNull(TimeHelper.GetServerTimeUtc());
    }

    [Fact]
    public void DaysAreCountedFromMidnightToMidnight()
    {
        var noon = new DateTime(2025, 3, 5, 12, 0, 0);
        // From Wednesday noon the next Wednesday begins after six and a half days, since the
        // current one has already begun. Its end is half a day off. An hour that is just now
        // reached counts as tomorrow's, hence the full day.
        Assert.Equal(6.5 * 86400, TimeHelper.GetSecondsTillDayOfWeek(DayOfWeek.Wednesday, noon));
        Assert.Equal(.5 * 86400, TimeHelper.GetSecondsTillEndDayOfWeek(DayOfWeek.Wednesday, noon));
        Assert.Equal(.5 * 86400, TimeHelper.GetSecondsTillDayOfWeek(DayOfWeek.Thursday, noon));
        Assert.Equal(86400, TimeHelper.GetSecondsTillTargetHour(noon, 12));
        Assert.Equal(10, TimeHelper.GetCurrentWeekNumber(noon));
        Assert.Equal(53, TimeHelper.GetCurrentWeekNumber(new DateTime(2021, 1, 2)));
        // The span runs from 11:30 on Wednesday to noon on Thursday, but only the hours 11 and 12
        // of Wednesday count: 1800 seconds up to noon and 3600 up to 13:00.
        Assert.Equal(5400, TimeHelper.CalcSecondsPassed(noon.AddMinutes(-30), noon.AddDays(1), [DayOfWeek.Wednesday], [11, 12]));
    }

    /// <summary>
    /// 125 seconds hold two steps of 60 with 5 left over. An interval of zero yields no steps and
    /// no rest instead of a division error.
    /// </summary>
    [Theory]
    [InlineData(0, 60, 0, 60)]
    [InlineData(125, 60, 2, 5)]
    [InlineData(16777259, 1, 16777259, 0)] // half a year of seconds is more than a float can count
    [InlineData(5, 0, 0, 0)]
    public void StepsPassed(int total, int interval, int steps, int rest)
    {
        Assert.Equal(steps, TimeHelper.CalcStepsPassed(total, interval, out var left));
        Assert.Equal(rest, left);
    }

    [Fact]
    public void APageInPlaceOfTheCountryIsNoAnswer()
    {
        // The sign-in page comes with status 200, so the status alone cannot decide. The lookup
        // has to be repeated within four seconds to reach the second answer.
        var answers = new Queue<string>(["<html>Please sign in</html>", """{"country":"DE"}"""]);
        Http.StandIn = call => new(200, call.Url == WebRequestHelper.IP_INFO_API ? answers.Dequeue() : "1000000000");
        WebRequestHelper.Initialize();
        _app.Run(4);
        Assert.Equal("DE", WebRequestHelper.ipInfo.country);
    }

    /// <summary>
    /// Interpolation formats with the current culture, so this fails wherever the machine's own
    /// date order or decimal comma gets through.
    /// </summary>
    [Fact]
    public void DatesAndNumbersReadTheSameOnEveryMachine() =>
        Assert.Equal("05-03-2024 14:07:09 1.5", $"{new DateTime(2024, 3, 5, 14, 7, 9)} {1.5}");
}
