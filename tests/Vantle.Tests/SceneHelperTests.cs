/*
 * Covers the helpers for scene objects: lists and pools that reuse components, rectangle anchors,
 * groups that outlive a scene, paced updates and the bounce tween. Each test places objects in the
 * active scene of a fresh headless app and then either checks at once or moves time on with Run
 * and Step. The app must exist before anything is placed, because Scenes.Active is used for it.
 */
using Runtime.Extensions;
using Runtime.Utilities;
using Vantle;

namespace VantleTests;

public sealed class SceneHelperTests : IDisposable
{
    private sealed class Paced : UpdateOptimizeComponent
    {
        public int Runs;
        protected override void DoUpdate() => Runs++;
    }

    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private static SceneObject Place(string name) => Scenes.Active.Add(new SceneObject(name));

    [Fact]
    public void AListGrowsFromItsFirstElementAndIsUsedAgain()
    {
        var parent = Place("List");
        List<Paced> rows = [Place("Row").Add<Paced>()];
        var second = rows.Obtain(parent);
        // The new row takes the first element's name plus its position in the list, comes inactive
        // and hangs under the given parent. The caller has to activate it.
        Assert.Equal(("Row_2", false, parent), (second.Name, second.Owner.ActiveSelf, second.Owner.Parent));
        second.SetActive(true);
        // Free makes the rows available without shortening the list, so Obtain returns the first
        // one again and the count stays 2.
        rows.Free();
        Assert.Same(rows[0], rows.Obtain(parent));
        Assert.Equal(2, rows.Count);
    }

    [Fact]
    public void ATemplateWithoutTheComponentIsNamed()
    {
        List<Paced> rows = [];
        var parent = Place("List");
        Assert.Contains("Coin", Assert.Throws<ArgumentException>(() => rows.Obtain(new SceneObject("Coin"), parent)).Message);
        Assert.Contains("Coin", Assert.Throws<ArgumentException>(() => rows.Prepare(new SceneObject("Coin"), parent, 2)).Message);
    }

    /// <summary>A parent may have no size on one side until it is laid out.</summary>
    [Theory]
    [InlineData(400, 200)]
    [InlineData(0, 200)]
    [InlineData(0, 0)]
    public void ARectangleStaysWhereItIsWhenItsAnchorsAreAdjusted(float width, float height)
    {
        var child = Ui.Box("Child", 100, 50);
        Ui.Box("Parent", width, height).With([child]);
        child.Rect.Pivot = new(.2f, 1);
        child.Rect.AnchoredPosition = new(30, -20);
        // Position and size are compared, not anchors or offsets, since those are what the
        // adjustments may rewrite. The uneven pivot and the offset keep mistakes from cancelling
        // out.
        var place = (child.Rect.LocalPosition, child.Rect.Size);
        child.Rect.AdjustAnchorsToCorners();
        Assert.Equal(place, (child.Rect.LocalPosition, child.Rect.Size));
        child.Rect.AdjustAnchorsToPivot();
        Assert.Equal(place, (child.Rect.LocalPosition, child.Rect.Size));
    }

    [Fact]
    public void APoolTakesBackOnlyItsOwnAndForgetsTheDestroyed()
    {
        var home = Place("Pool");
        var stranger = Place("Stranger").Add<Paced>();
        var pools = new PoolsContainer<Paced>(home);
        var pool = pools.Get(new SceneObject("Coin").Add<Paced>());
        var first = pool.Spawn();
        var second = pool.Spawn();
        first.Owner.SetParent(stranger.Owner);
        // Released while it sits under another parent, the object is still accepted. The stranger
        // was not spawned by a pool here, so its release must change nothing and leave it active.
        pools.Release(first);
        pools.Release(stranger);
        Assert.True(stranger.Owner.ActiveSelf);
        Assert.Same(first, pool.Spawn());
        Assert.Same(stranger.Owner, first.Owner.Parent); // where its last user has put it

        pools.Release(second);
        // The destroyed object was already back in the pool. The next Spawn has to pass over it
        // and hand out a living one.
        second.Owner.Destroy();
        _app.Step();
        Assert.True(pool.Spawn().IsAlive());
    }

    [Fact]
    public void OnlyTheFirstGroupOutlivesItsScene()
    {
        Scenes.Define("Next", 0, static _ => { });
        var first = Group();
        var second = Group();
        // The surplus group needs some frames to disappear. The first must then survive the change
        // to the scene "Next".
        _app.Run(.1f);
        Assert.False(second.IsAlive());
        Scenes.LoadAsync("Next");
        _app.RunUntil(static () => Scenes.Active.Name == "Next", limit: 1);
        Assert.True(first.IsAlive());

        static SceneObject Group() => Scenes.Active.Add(new SceneObject("Group") { new DontDestroyedGroup(), new SceneObject("Child") });
    }

    [Fact]
    public void PacedWorkComesAtOnceThenOnceASecondOfAnyTime()
    {
        // With the scale at zero only unscaled time moves on. One run comes on adding the
        // component, and 2.5 seconds bring two more, at about one and two seconds, which makes 3.
        Time.Scale = 0;
        var paced = Place("Paced").Add<Paced>();
        Assert.Equal(1, paced.Runs);
        _app.Run(2.5f);
        Assert.Equal(3, paced.Runs);
    }

    [Fact]
    public void ABounceSquashesAndEndsWhereItBegan()
    {
        var node = Place("Box").Transform;
        node.DOBouncyScale(1, .2f);
        _app.Run(.4f);
        // At .4 seconds the X scale is near its peak of 1 + .2. After 1.1 seconds in total it must
        // be exactly one on each axis, so no rounding remainder builds up over repeated bounces.
        Assert.Equal(1.2f, node.LocalScale.X, .02f);
        _app.Run(.7f);
        Assert.Equal(System.Numerics.Vector3.One, node.LocalScale);
    }
}
