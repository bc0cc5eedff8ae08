using Desktop.Services;
using Vantle;

namespace GameTests;

public sealed class LocalWorldTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Fact]
    public void TheGameCountsAsOnlineAndKnowsTheTimeWithoutANetwork()
    {
        OutsideServices.Plug();
        WebRequestHelper.Initialize();
        _app.RunUntil(static () => WebRequestHelper.IsOnline, limit: 2);
        _app.Run(1);
        Assert.InRange((WebRequestHelper.GetServerTimeUtc()!.Value - Time.UtcNow).TotalSeconds, -2, 2);
    }
}
