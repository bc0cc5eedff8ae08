/*
 * Runs interface components in a headless app and checks their state, their timing or the clicks
 * they report. xUnit creates a new instance for each test case, so each gets an app of its own,
 * which Dispose ends. Show puts the object on a screen in the active scene and steps once, so a
 * change made after it needs another step to take effect.
 */
using Dorvance.Features.Skeleton;
using Flintwick.UiKit;
using Flintwick.UiKit.SimpleButton;
using Runtime.Utilities;

namespace ToolkitTests;

public sealed class ComponentTests : IDisposable
{
    private readonly HeadlessApp _app = new();

    public void Dispose() => _app.Dispose();

    private SceneObject Show(SceneObject thing)
    {
        Scenes.Active.Add(Ui.Screen("Screen").With(thing));
        _app.Step();
        return thing;
    }

    [Fact]
    public void ManagedTweensPlayInRealTimeUntilTheLongestEndsAndCanBeReplayed()
    {
        var manager = new KTweenManager();
        var star = Show(Ui.Box("Star", 10, 10).With([
            new TweenAnimation { kind = TweenAnimation.Kind.Scale, endValue = new(2), autoPlay = false },
            new TweenAnimation { kind = TweenAnimation.Kind.LocalRotate, delay = .5f, duration = .75f, autoPlay = false },
            manager,
        ]));
        // Before InitTween there is nothing to wait for, so the task comes back completed.
        Assert.True(manager.Play().IsCompleted);
        manager.InitTween("star");
        // Game time stands still from here, so only tweens that follow real time can end.
        Time.Scale = 0;
        for (var round = 0; round < 2; round++)
        {
            var start = Time.RealNow;
            var playing = manager.Play();
            // In the second round the star stood at 2 until Play put it back.
            Assert.Equal(Vector3.One, star.Transform.LocalScale);
            _app.Await(playing);
            // The rotation ends last, after .5 of delay and .75 of turning, which makes 1.25
            // seconds; the rest is room for frames.
            Assert.InRange(Time.RealNow - start, 1.25, 1.32);
            Assert.Equal(new Vector3(2), star.Transform.LocalScale);
        }
    }

    [Fact]
    public void AButtonIgnoresQuickClicksAndABlockerKeepsThemFromIt()
    {
        var clicks = 0;
        var button = new KButton();
        Show(Ui.Box("Button", 900, 200)
            .With([new Image(), button, Ui.Box("Blocker", 200, 200).Left().With([new Image(), new ClickBlocker()])]));
        button.RegisterOnClick(() => clicks++);
        // The tap that comes .2 seconds after a counted one is dropped and the next counts again,
        // so three taps make two clicks.
        foreach (var wait in new[] { 1, .2f, .4f })
        {
            _app.Run(wait);
            _app.Tap("Button");
        }
        // After a full second, the tap on the blocker cannot go uncounted merely for being quick.
        _app.Run(1);
        _app.Tap("Blocker");
        Assert.Equal((2, Vector3.One), (clicks, Vector3.Round(button.Transform.LocalScale)));
    }

    /// <summary>
    /// The popup is 1000 wide. A parent of 2000 does not enlarge it, 800 gives .8, and 400 would
    /// give .4 but stops at the floor of .5.
    /// </summary>
    [Theory]
    [InlineData(2000, 1)]
    [InlineData(800, .8f)]
    [InlineData(400, .5f)]
    public void APopupShrinksIntoItsParentDownToItsFloor(float width, float scale)
    {
        var popup = Ui.Box("Popup", 1000, 500).With(new LocalPopupScaler { mode = LocalPopupScaler.Mode_.FitParent });
        Show(Ui.Box("Parent", 1000, 1000).With(popup)).Width(width);
        _app.Step();
        Assert.Equal(scale, popup.Transform.LocalScale.X, 3);
    }

    [Fact]
    public void FiguresAreWaitedForAsLongAsTheyPlay()
    {
        var bear = new UiFigure("bear");
        var entity = new SkeletonAnimationEntity { SkeletonAnimation = bear, PlayedAnim = "wave" };
        Show(Ui.Box(bear, 100, 100).Owner.With(entity));
        // These are functions, not tasks, so that each way of playing begins only after its start
        // time is read. Given null, Play falls back on PlayedAnim.
        foreach (var play in new Func<Task>[] { () => entity.Play(null), () => entity.StartRoutine(bear.IEPlay("wave", false)).AsTask() })
        {
            var start = Time.Now;
            _app.Await(play());
            Assert.InRange(Time.Now - start - bear.GetDuration("wave"), -.001, .07);
        }
    }
}
