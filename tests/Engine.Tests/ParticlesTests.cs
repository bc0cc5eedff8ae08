/*
 * Runs particle effects in a headless app for set times and checks how many particles live, when
 * playing ends, what is allocated and how paths are measured. xUnit makes a new instance of the
 * class for each test, so each has an app of its own, which Show needs for its active scene.
 */
namespace EngineTests;

public sealed class ParticlesTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private static Particles Show(ParticleStyle style) =>
        Scenes.Active.Add(new SceneObject("effect") { new Particles(style) }).Get<Particles>()!;

    [Fact]
    public void ABurstEndsByItselfAndAStoppedLoopFinishes()
    {
        var burst = Show(new() { Bursts = [(0, 10), (.5f, 5)], Life = .3f });
        var loop = Show(new() { Loops = true, Rate = 50, Life = 1, Duration = .4f });
        _app.Run(.1f);
        Assert.Equal(10, burst.Cloud.Count);
        _app.Run(.3f);
        // At .4 seconds the first 10 have outlived their .3, but the burst due at .5 is still to
        // come, so an empty cloud still counts as playing.
        Assert.Equal((0, true), (burst.Cloud.Count, burst.Cloud.IsPlaying));
        _app.Run(1.6f);
        Assert.False(burst.Cloud.IsPlaying);
        // The loop goes on past its Duration: 50 a second, each living 1 second, keep about 50
        // alive.
        Assert.InRange(loop.Cloud.Count, 47, 51);
        loop.Owner.StopEffects();
        _app.Run(.5f);
        Assert.InRange(loop.Cloud.Count, 20, 30);
        _app.Run(.6f);
        Assert.False(loop.Cloud.IsPlaying);
    }

    [Fact]
    public void ASteadyEffectMakesNoGarbageAndLeavesTheGamesChanceAlone()
    {
        var dice = Dice.Source.State;
        Show(new()
        {
            Loops = true,
            Prewarmed = true,
            Rate = 200,
            Life = (.5f, 1),
            Speed = (10, 20),
            Flutter = 1,
            ColorsOverLife = ["#FF0000", "#FFFFFF"],
        });
        _app.Run(2);
        var before = GC.GetAllocatedBytesForCurrentThread();
        _app.Run(1);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
        Assert.Equal(dice, Dice.Source.State);
    }

    [Fact]
    public void PathsAreEvenInLength()
    {
        var box = ClosedPath.RoundedBox(new(6, 2), 1);
        // The straight parts measure 2 × 4 + 2 × 0 = 8, and four quarter circles of radius 1 make
        // one full turn.
        Assert.Equal(8 + MathF.Tau, box.Length, .02f);
        Assert.Equal(new Vector2(0, 1), box.PointAt(0));
        Assert.True(Vector2.Distance(new(0, -1), box.PointAt(.5f)) < .01f);
        Assert.Equal(new Vector2(-1, 0), box.DirectionAt(-.5f));
        for (var i = 0; i < 40; i++)
            Assert.Equal(box.Length / 40, Vector2.Distance(box.PointAt(i / 40f), box.PointAt((i + 1) / 40f)), box.Length / 400);
    }
}
