/*
 * Checks state that belongs to one run of the app: PerRun values begin anew with each HeadlessApp,
 * and OnlyOne lets a single living component be the current one.
 */
namespace EngineTests;

public sealed class PerRunTests
{
    private sealed class Keeper : OnlyOne<Keeper>
    {
        public bool WasAccepted { get; private set; }
        protected override void OnAccepted() => WasAccepted = true;
    }

    [Fact]
    public void StateOfOneRunIsGoneInTheNext()
    {
        var count = new PerRun<int>();
        var names = new PerRun<List<string>>(() => ["first"]);
        using (new HeadlessApp())
        {
            count.Value++;
            names.Value.Add("second");
            Assert.Equal((1, 2), (count.Value, names.Value.Count));
        }
        // The holders are the same objects as before; the new app alone brings back 0 and the list
        // with its one first entry.
        using (new HeadlessApp()) Assert.Equal((0, 1), (count.Value, names.Value.Count));
    }

    [Fact]
    public void ASecondOneDestroysItselfWhileTheFirstLives()
    {
        using var app = new HeadlessApp();
        var first = AddKeeper();
        var second = AddKeeper();
        app.Step();
        Assert.Same(first, Keeper.Current);
        Assert.False(second.IsAlive() || second.WasAccepted);

        // Once the first is gone and a step has passed, the place is free and a newcomer is
        // accepted.
        first.Owner.Destroy();
        app.Step();
        Assert.Null(Keeper.Current);
        Assert.True(AddKeeper().WasAccepted);

        static Keeper AddKeeper() => Scenes.Active.Add(new SceneObject("Keeper") { new Keeper() }).Get<Keeper>()!;
    }
}
