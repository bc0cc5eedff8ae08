using Vantle.Service;

namespace VantleTests;

public sealed class AnalyticsTests
{
    private sealed class Counter : IAnalyticsService
    {
        public readonly List<string> Events = [];
        public Task<bool> StartAsync() => Task.FromResult(true);
        public Task<string> GetInstallationIdAsync() => Task.FromResult("id");
        public void LogEvent(string name, IReadOnlyList<(string Name, object Value)> parameters) => Events.Add(name);
        public void SetUserProperty(string name, string property) { }
        public void SetUserId(string id) { }
    }

    [Fact]
    public void OnlyTwoFormsAreSentBeforeTheStartAndTheLoginIsReportedOnce()
    {
        using var app = new HeadlessApp();
        var counter = new Counter();
        RFirebase.Service = counter;
        RFirebaseAnalytics.LogEvent("dropped", ["a"], new[] { 1 });
        RFirebaseAnalytics.LogEvent("doubles", ["a"], new[] { 1.5 });
        RFirebaseAnalytics.LogEvent("raw", [new AnalyticsParameter("a", "b")]);
        RFirebase.Init();
        RFirebase.Init();
        RFirebaseAnalytics.LogEvent("later");
        Assert.Equal(["doubles", "raw", "login", "later"], counter.Events);
    }
}
