/*
 * Checks the start of analytics, what is logged before and after it, and the fallback of the
 * in-app review. A fake service or review is placed in a static property first, then the static
 * calls are made and the recorded events, outcomes or opened pages are read. The fakes answer with
 * finished tasks, so results can be asserted without running a frame.
 */
using Vantle.Service;

namespace VantleTests;

public sealed class AnalyticsTests
{
    /// <summary>
    /// Records event names in order. Start can be replaced between attempts, and an event named by
    /// Refused throws before it is recorded.
    /// </summary>
    private sealed class Counter : IAnalyticsService
    {
        public readonly List<string> Events = [];
        public Task<bool> Start = Task.FromResult(true);
        public Task<bool> StartAsync() => Start;
        public Task<string> GetInstallationIdAsync() => Task.FromResult("id");
        public string Refused = "";

        public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters)
        {
            if (name == Refused) throw new IOException("no line");
            Events.Add(name);
        }

        public void SetUserProperty(string name, string property) { }
        public void SetUserId(string id) { }
    }

    /// <summary>
    /// Gives a fixed answer. Whether the dialog was shown and the error are separate, so a dialog
    /// can stay away without an error.
    /// </summary>
    private sealed record Review(bool Shows, ReviewErrorCode LastError) : IStoreReview
    {
        public Task<bool> ShowAsync() => Task.FromResult(Shows);
    }

    [Fact]
    public void OnlyTwoFormsAreSentBeforeTheStartAndTheLoginIsReportedOnce()
    {
        using var app = new HeadlessApp();
        var counter = new Counter();
        RFirebase.Service = counter;
        // Before the start, int values are dropped while doubles and ready-made parameters go
        // through. The second Init must not log another login.
        RFirebaseAnalytics.LogEvent("dropped", ["a"], new[] { 1 });
        RFirebaseAnalytics.LogEvent("doubles", ["a"], new[] { 1.5 });
        RFirebaseAnalytics.LogEvent("raw", [new AnalyticsParameter("a", "b")]);
        RFirebase.Init();
        RFirebase.Init();
        RFirebaseAnalytics.LogEvent("later");
        Assert.Equal(["doubles", "raw", "login", "later"], counter.Events);
    }

    [Fact]
    public void AFailedStartIsReportedAndCanBeTriedAgain()
    {
        using var app = new HeadlessApp();
        var counter = new Counter();
        RFirebase.Service = counter;
        List<bool> outcomes = [];
        // A start that answers false and one that throws both report false to the callback.
        // Neither may log an event, which the check at the top of the next round confirms.
        foreach (var start in (Task<bool>[])[Task.FromResult(false), Task.FromException<bool>(new IOException()), Task.FromResult(true)])
        {
            Assert.Empty(counter.Events);
            counter.Start = start;
            RFirebase.Init(outcomes.Add);
        }
        Assert.Equal([false, false, true], outcomes);
        Assert.Equal("id", RFirebase.InstallationID);
    }

    [Fact]
    public void AStartWhoseLoginCannotBeReportedIsAnsweredToo()
    {
        ExpectError("no line");
        using var app = new HeadlessApp();
        // The start itself succeeds and just the login event throws, so the callback must still be
        // answered, and with true.
        RFirebase.Service = new Counter { Refused = "login" };
        List<bool> outcomes = [];
        RFirebase.Init(outcomes.Add);
        Assert.Equal([true], outcomes);
    }

    [Theory]
    [InlineData(true, ReviewErrorCode.NoError)]
    [InlineData(false, ReviewErrorCode.NoError)]
    [InlineData(false, ReviewErrorCode.ErrorLaunchingFlow)]
    public void TheStorePageOpensOnceWhenTheRatingDialogDoesNot(bool shows, ReviewErrorCode error)
    {
        using var app = new HeadlessApp();
        // An error is logged in addition to opening the page; a dialog that merely stays away is
        // not an error.
        if (error != ReviewErrorCode.NoError) ExpectError("ErrorLaunchingFlow");
        GameServices.StorePage = "store:game";
        GameServices.Review = new Review(shows, error);
        GameServices.ShowInAppReview();
        Assert.Equal(shows ? [] : ["store:game"], app.OpenedUrls);
    }
}
