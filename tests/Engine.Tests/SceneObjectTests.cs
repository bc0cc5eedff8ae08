/*
 * Checks the scene tree: the order of component hooks, copying, routines and the layout of
 * rectangles. Recorder writes each hook it receives into one static list, and Take returns that
 * list as text and empties it, so a test sees the order across several objects. Hooks and routines
 * move on only when the app steps or runs, apart from what adding, activating or starting does at
 * once.
 */
using System.Collections;

namespace EngineTests;

public sealed class SceneObjectTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private sealed class Recorder : Component
    {
        /// <summary>
        /// Shared by all recorders, so what an earlier test left has to be taken out before a test
        /// compares it.
        /// </summary>
        public static readonly List<string> Heard = [];
        public SceneObject? Friend;
        public List<Recorder> Friends = [];
        private void Hear(string hook) => Heard.Add(Name + "." + hook);
        protected override void OnCreated() => Hear("created");
        protected override void OnEnabled() => Hear("enabled");
        protected override void OnStart() => Hear("start");
        protected override void OnFrame() => Hear("frame");
        protected override void OnLateFrame() => Hear("late");
        protected override void OnDisabled() => Hear("disabled");
        protected override void OnDestroyed() => Hear("destroyed");
        public static string Take()
        {
            var all = string.Join(' ', Heard);
            Heard.Clear();
            return all;
        }
    }

    [Fact]
    public void HooksRunInTheirOrder()
    {
        Recorder.Take();
        var root = new SceneObject("a") { new Recorder(), new SceneObject("b") { new Recorder() } };
        // Outside a scene no hook runs, however the tree is put together.
        Assert.Equal("", Recorder.Take());
        Scenes.Active.Add(root);
        // The whole tree is created before any part of it is enabled.
        Assert.Equal("a.created b.created a.enabled b.enabled", Recorder.Take());
        _app.Step();
        Assert.Equal("a.start b.start a.frame b.frame a.late b.late", Recorder.Take());
        root.Children[0].SetActive(false);
        Assert.Equal("b.disabled", Recorder.Take());
        root.Destroy();
        Assert.False(root.IsAlive());
        Assert.Equal("", Recorder.Take());
        _app.Step();
        // The object counts as dead at once, but its hooks wait for the next step. b was disabled
        // before and does not hear it twice.
        Assert.Equal("a.disabled a.destroyed b.destroyed", Recorder.Take());
    }

    [Fact]
    public void CopiesPointIntoThemselves()
    {
        var template = new SceneObject("t") { new Recorder(), new SceneObject("child") { new Recorder() } };
        var outside = new SceneObject("outside");
        var first = template.Get<Recorder>()!;
        first.Friend = template.Children[0];
        first.Friends = [template.Children[0].Get<Recorder>()!];
        template.Children[0].Get<Recorder>()!.Friend = outside;
        template.Transform.LocalPosition = new(3, 4, 0);

        var copy = first.Copy(active: false);
        Assert.Equal("t", copy.Name);
        Assert.Equal(new Vector3(3, 4, 0), copy.Transform.LocalPosition);
        Assert.False(copy.Owner.ActiveInHierarchy);
        // References to parts of the template lead to the same parts of the copy, also within
        // lists, while one to an object outside stays as it is.
        Assert.Same(copy.Owner.Children[0], copy.Friend);
        Assert.Same(copy.Owner.Children[0].Get<Recorder>(), copy.Friends[0]);
        Assert.Same(outside, copy.Friends[0].Friend);
    }

    [Fact]
    public void RoutinesRunAtOnceToTheirFirstWaitAndEndWithTheirObject()
    {
        var host = Scenes.Active.Add(new SceneObject("host") { new Recorder() }).Get<Recorder>()!;
        var steps = new List<string>();
        var routine = host.StartRoutine(Outer());
        // Starting runs through the nested routine up to its yield, without a step.
        Assert.Equal(["begin", "inner"], steps);
        _app.Step();
        // The step that ends the inner routine also carries the outer one on to its next wait.
        Assert.Equal(["begin", "inner", "after"], steps);
        _app.Run(.5f);
        Assert.Equal("late", steps[^1]);
        // The routine loops without end, so only the loss of its active host can finish it.
        host.Owner.SetActive(false);
        Assert.True(routine.IsDone);

        IEnumerator Outer()
        {
            steps.Add("begin");
            yield return Inner();
            steps.Add("after");
            yield return Pause.Seconds(.2f);
            steps.Add("late");
            while (true) yield return null;
        }

        IEnumerator Inner()
        {
            steps.Add("inner");
            yield return null;
        }
    }

    [Fact]
    public void RectanglesFollowTheirAnchors()
    {
        var parent = new SceneObject("parent");
        parent.Rect.SizeDelta = new(400, 200);
        var child = parent.Add(new SceneObject("child")).Rect;
        child.Fill(new Insets(10, 20, 30, 40));
        // The insets take 10 + 30 from the width of 400 and 20 + 40 from the height of 200. The
        // centre moves by (10 - 30) / 2 and (20 - 40) / 2, which is -10 both ways.
        Assert.Equal(new Vector2(360, 140), child.Size);
        Assert.Equal(new Vector3(-10, -10, 0), child.LocalPosition);
        parent.Rect.SizeDelta = new(800, 200);
        Assert.Equal(760, child.Width);
        child.Anchor = new(1, 1);
        child.AnchoredPosition = new(-50, -50);
        // The anchor is now the parent's corner at (400, 100), half of its size from the centre,
        // and -50 is added to each.
        Assert.Equal(new Vector3(350, 50, 0), child.Position);
    }

    [Fact]
    public void ChildrenFollowAnObjectThatHasBecomeARectangle()
    {
        var child = new SceneObject("child");
        var parent = new SceneObject("parent") { child };
        // Read before the parent becomes a rectangle, so that a position kept from here would show
        // as wrong below.
        Assert.Equal(Vector3.Zero, child.Transform.Position);
        parent.Rect.AnchoredPosition = new(30, 40);
        Assert.Equal(new Vector3(30, 40, 0), child.Transform.Position);
    }
}
