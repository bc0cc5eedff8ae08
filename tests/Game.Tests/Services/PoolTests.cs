/*
 * Tests the object pool, the material pool and the timers that send things back. Lend registers
 * the asset "Thing" and adds a pool manager the first time it runs, then borrows a copy. Later
 * calls in the same test find both in place, so the factory of the first call decides what the
 * copies hold.
 */
using Runtime;
using Runtime.Manager.Pool;

namespace GameTests;

public sealed class PoolTests : PlayerSession
{
    private sealed class Prebuilt : Component, IPrebuildPoolObject
    {
        public int Builds;
        public void Prebuild() => Builds++;
    }

    private SceneObject Lend(Func<Component> make, int batch)
    {
        if (!Assets.Has("Thing"))
        {
            Assets.Register("Thing", () => new SceneObject("Template") { make() });
            Scenes.Active.Add(new("Pools") { new PoolManager { TemplateBoxComboText = BoxComboText.Template() } });
        }
        return App.Await(PoolManager.Instance.Get("Thing", null, default, initialPoolSize: batch));
    }

    [Fact]
    public void CopiesComeInBatchesAndInTurnAndNeverToTwoOwners()
    {
        // Batches of three: the first loan makes A, B and C and lends A. A goes back behind B and
        // C, and its second return must not queue it again. Four more loans give B, C, A and, from
        // a new batch, D, hence next[2] is A and the pool owns six children.
        SceneObject Next() => Lend(static () => new Prebuilt(), 3);
        var first = Next();
        PoolManager.Instance.Return(first);
        PoolManager.Instance.Return(first);
        SceneObject[] next = [Next(), Next(), Next(), Next()];
        Assert.Equal(
            new { Next2 = first, DistinctCount = 4, ChildrenCount = 6 },
            new { Next2 = next[2], DistinctCount = next.Distinct().Count(), ChildrenCount = PoolManager.Instance.Owner.Children.Count });
        Assert.All(next, static copy => Assert.Equal(1, copy.Get<Prebuilt>()!.Builds));
    }

    [Fact]
    public void AMaterialNeverHasTwoOwners()
    {
        // The pool starts with one material and has to make the second. If the repeated return of
        // the first were queued, the second Get below would hand it out again.
        var pool = new PoolMaterialHolder(new("Foil"), 1);
        var (first, second) = (pool.Get(), pool.Get());
        foreach (var material in new[] { first, first, second }) pool.Return(material);
        Assert.All([first, second], material => Assert.Same(material, pool.Get()));
    }

    [Fact]
    public void AnEffectStaysAsLongAsItsSlowestParticlesTakeAtTheirSpeed()
    {
        var back = new AutoReturnPool { isReturnByParticleTime = true };
        // The longest life counts, divided by the speed: 4 / 4 = 1 second here, and 1 / 0.5 = 2
        // seconds for the smoke. The smoke sits on a child object, so the search must go below the
        // object itself.
        var fast = new Particles(new() { Life = (1, 4) }) { Cloud = { Speed = 4 } };
        var slow = new Particles(new() { Life = 1 }) { Cloud = { Speed = .5f } };
        _ = new SceneObject("Effect") { back, fast, new SceneObject("Smoke") { slow } };
        Assert.Equal(2, back.ReturnDelayTime);
    }

    [Fact]
    public void AThingThatWentBackEarlyGetsItsFullTimeWhenItIsLentAgain()
    {
        SceneObject Next() => Lend(static () => new ReturnPoolAfterDuration(), 1);
        var thing = Next();
        App.Run(.7f);
        PoolManager.Instance.Return(thing);
        Assert.Same(thing, Next());
        // By now 1.4 seconds have passed since the first loan but 0.7 since the second. A timer
        // left over from the first loan would already have taken the thing away; the 0.4 seconds
        // below complete the time of the second.
        App.Run(.7f);
        Assert.True(thing.ActiveSelf);
        App.Run(.4f);
        Assert.Equal((false, 0), (thing.ActiveSelf, PoolManager.Instance.Lent["Thing"]));
    }
}
