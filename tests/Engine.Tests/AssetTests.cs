/*
 * Loads assets through a headless app and checks that a load once begun answers only later, that
 * its failure stays on the handle and is also thrown to whoever awaits its task.
 */
namespace EngineTests;

public sealed class AssetTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    [Fact]
    public void LoadsAnswerLaterAndFailuresReachWhoeverWaits()
    {
        var tries = 0;
        // The factory throws on its first call and builds on its second, so the later load
        // succeeds only if the failed one was not kept as the answer.
        Assets.Register("panel", () => ++tries == 1 ? throw new IOException("busy") : new SceneObject("panel") { new AudioSource() });
        var first = Assets.Begin<AudioSource>("panel");
        Assert.False(first.IsDone);
        Assert.Throws<IOException>(() => _app.Await(first.AsTask()));
        Assert.Equal((true, "busy", true), (first.Failed, first.Error?.Message, first.IsValid));

        var second = Assets.Begin<AudioSource>("panel");
        Assert.Equal("panel", _app.Await(second.AsTask()).Name);
        Assert.Same(second.Result, Assets.Load<AudioSource>("panel"));
        Assert.Throws<KeyNotFoundException>(() => _app.Await(Assets.Begin<AudioSource>("none").AsTask()));
        Assert.Null(Assets.Load<AudioSource>("none"));
    }
}
