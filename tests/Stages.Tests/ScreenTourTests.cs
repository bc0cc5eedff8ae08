using Stages;

namespace StageTests;

/// <summary>The benches of first openings and of memory mean something only while the tour really opens its screens.</summary>
public sealed class ScreenTourTests
{
    [Fact]
    public void EveryScreenOfTheTourOpens()
    {
        using var app = new HeadlessApp(135, 240);
        app.Await(new ScreenTour().Run(), limit: 300);
    }
}
