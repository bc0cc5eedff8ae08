/*
 * Runs an animator in a headless app and checks clip timing, calls by name, poses and restarts.
 * Both tests build their scene through Box, then advance time with Step and Run before they read
 * results. xUnit creates the class anew for each test, so neither shares an app or a listener with
 * the other.
 */
namespace EngineTests;

public sealed class AnimatorTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();

    private sealed class Listener : Component
    {
        /// <summary>
        /// Each call appends its word and a space, so one string shows both the order and the
        /// number of calls.
        /// </summary>
        public string Heard = "";
        public void OnHit() => Heard += "hit ";
        public void Trigger(string text) => Heard += text + " ";
    }

    private (Animator Animator, Listener Listener, SceneObject Lid) Box(string? first = null)
    {
        var animator = new Animator
        {
            DefaultClip = first,
            Clips =
            [
                new("open") { Next = "wait" },
                new AnimationClip("close").On("Lid").Y((0, 0), (.5f, -2)).Angle((0, 0), (.5f, 30))
                    .Call(.25f, "OnHit").Call(.5f, "Trigger", "done"),
                new AnimationClip("pulse") { Loops = true }.Scale((0, 1), (.1f, 2), (.2f, 1)).Call(.1f, "OnHit"),
                new AnimationClip("shrink") { Next = "pulse" }.Scale((0, 1), (.1f, 0)).On("Lid").Active((0, true), (.05f, false)),
            ],
        };
        var box = Scenes.Active.Add(new SceneObject("Box") { animator, new Listener(), new SceneObject("Lid") });
        // A height other than 0 shows that a clip's Y is added to it: "close" ends at 5 - 2 = 3.
        box.Children[0].Transform.LocalPosition = new(0, 5, 0);
        return (animator, box.Get<Listener>()!, box.Children[0]);
    }

    [Fact]
    public void ClipsMoveTheirObjectsAndCallByName()
    {
        var (animator, listener, lid) = Box();
        animator.Play("close");
        _app.Step();
        Assert.Equal(.5f, animator.Length);
        Assert.InRange(animator.NormalizedTime, 0, .05f);
        // The step above already used one frame, so this run stops at the clip's end, where "done"
        // is due.
        _app.Run(animator.Length - Time.Delta);
        Assert.Equal((1, "hit done "), (animator.NormalizedTime, listener.Heard));
        Assert.Equal(new Vector3(0, 3, 0), lid.Transform.LocalPosition);
        Assert.Equal(30, lid.Transform.LocalAngle, 2);

        lid.Transform.LocalPosition += new Vector3(0, 1, 0); // moved by someone else meanwhile
        animator.Play("pulse");
        // Leaving "close" takes back its -2 and its angle but keeps the outside move: 3 + 1 + 2 =
        // 6.
        Assert.Equal((new Vector3(0, 6, 0), 0), (lid.Transform.LocalPosition, lid.Transform.LocalAngle));
        Time.Scale = 0;
        _app.Run(.5f);
        Assert.Equal(0, animator.NormalizedTime);
        animator.Unscaled = true;
        _app.Run(.5f);
        // Half a second of a .2 second loop makes 2.5 rounds.
        Assert.Equal(2.5f, animator.NormalizedTime, .1f);
        // Hits fall at .1, .3 and .5 seconds; the last coincides with the run's end, so only the
        // first two are compared.
        Assert.Equal("hit done hit hit ", listener.Heard[..17]);
    }

    [Fact]
    public void OffKeepsThePoseAndShownAgainStartsAfresh()
    {
        var (animator, _, lid) = Box("shrink");
        _app.Run(.2f);
        Assert.Equal(("pulse", true), (animator.Current, lid.ActiveSelf)); // the next clip does not hide the lid
        animator.Enabled = false;
        var scale = animator.Transform.LocalScale;
        var time = animator.NormalizedTime;
        _app.Run(.07f);
        Assert.Equal((scale, time), (animator.Transform.LocalScale, animator.NormalizedTime));
        animator.Enabled = true;
        Assert.Equal("pulse", animator.Current);

        var copy = animator.Copy(active: false); // in the middle of a pulse
        // Unlike disabling the animator, deactivating its object restores the scale.
        animator.Owner.SetActive(false);
        Assert.Equal(Vector3.One, animator.Transform.LocalScale);
        copy.Owner.SetActive(true);
        Assert.Equal(("shrink", Vector3.One), (copy.Current, copy.Transform.LocalScale));
    }
}
