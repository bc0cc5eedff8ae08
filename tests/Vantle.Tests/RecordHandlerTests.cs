/*
 * Checks how a JObjectDBManager counts days and sessions, and when it writes them. The constructor
 * adds the manager to an object in the active scene and then calls Init, and the tests move the
 * clock through HeadlessApp. Session is the live record, while Stored parses the saved text, so
 * comparing against Stored shows what was really written.
 */
using Vantle.Data.JObject;

namespace VantleTests;

public sealed class RecordHandlerTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly JObjectDBManager<JObjectDataCollection> _manager;

    public RecordHandlerTests()
    {
        _manager = Scenes.Active.Add(new SceneObject()).Add<JObjectDBManager<JObjectDataCollection>>();
        _manager.Init();
    }

    public void Dispose() => _app.Dispose();

    private SessionData Session => _manager.DataCollection.sessionData;
    private static SessionData Stored => FieldJson.Read<SessionData>(Preferences.GetText("SessionData"));

    [Theory]
    [InlineData(0, 1, 1)]
    [InlineData(1, 2, 2)]
    [InlineData(3, 2, 1)]
    public void AResumeCountsANewDayOnceAndAGapEndsTheStreak(int daysAway, int days, int streak)
    {
        Vantle.TimeHelper.Cheat.Value = true;
        Vantle.TimeHelper.DayCheat.Value = daysAway;
        _app.SetPaused(false);
        // A second resume on the same day must add nothing. Three days away therefore give 2 days,
        // not 4, and a streak of 1.
        _app.SetPaused(true);
        _app.SetPaused(false);
        Assert.Equal(
            new { Days = days, DaysStreak = streak, SessionsTotal = 1 },
            new { Days = Session.days, DaysStreak = Session.daysStreak, Session.SessionsTotal });
    }

    [Fact]
    public void DaysAreCountedAgainOnceAWrongClockIsPutRight()
    {
        _app.TurnClock(-30 * 86400);
        _app.Run(1.1f);
        Assert.Equal(1, Session.days);
        // The clock is still 29 days behind the first start, yet the day counts.
        _app.Skip(86400);
        _app.Run(1.1f);
        Assert.Equal(2, Session.days);
    }

    [Fact]
    public void ASaveRightAfterAnotherIsNotLost()
    {
        _manager.Save(now: true);
        Session.days = 7;
        _manager.Save(now: true);
        _app.Run(1);
        Assert.Equal(7, Stored.days);
        _manager.Save(now: true);
        Session.days = 8;
        _app.Quit();
        Assert.Equal(8, Stored.days);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ABurstOfRequestsIsSavedAfterTheLastUnlessSavingIsOff(bool enabled)
    {
        _manager.Save();
        _app.Run(2);
        // Restarts the wait: 4 seconds after the first request nothing is stored, but 3.1 seconds
        // after this one it is, unless saving was turned off meanwhile.
        _manager.Save();
        _app.Run(2);
        Assert.False(Preferences.Has("SessionData"));
        _manager.EnableSave(enabled);
        _app.Run(1.1f);
        Assert.Equal(enabled, Preferences.Has("SessionData"));
    }

    [Theory, InlineData(0, 5), InlineData(47, 6), InlineData(48, 1)]
    public void AnImportStartsASessionAndTwoWholeDaysAwayBreakTheStreak(int hoursAway, int streak)
    {
        // Absence is measured in whole days of 24 hours: 47 hours make one and raise the streak
        // from 5 to 6, 48 make two and reset it to 1.
        var imported = new SessionData { daysStreak = 5, lastActive = Vantle.TimeHelper.GetNowTimestamp(true) - hoursAway * 3600 };
        _manager.Import(GeneralJson.Write(new Dictionary<string, string> { ["SessionData"] = imported.ToJson() }));
        Assert.Equal(streak, Session.daysStreak);
        Assert.Equal(1, Session.SessionsTotal);
    }
}
