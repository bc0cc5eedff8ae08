/*
 * Runs small scenes in a headless app and checks in which order and in which frame hooks,
 * routines, tasks, tweens and posted calls run, also when they fail or their object goes. Script
 * hands its hooks to delegates that a test sets, and these write words into _heard. Heard joins
 * the words and empties the list, so each assertion sees only what came since the last one. The
 * remaining tests cover changes of scene, the clocks and the version.
 */
using System.Collections;

namespace EngineTests;

/// <summary>One order in each frame, and waits that keep it.</summary>
public sealed class FrameTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _heard = [];
    public void Dispose() => _app.Dispose();

    /// <summary>
    /// A delegate that is not set does nothing, so a test names just the hooks it cares about.
    /// </summary>
    private sealed class Script : Component, IPointerDown
    {
        public Action? Created, Started, Frame, Late, Pressed, Destroyed;
        protected override void OnCreated() => Created?.Invoke();
        protected override void OnStart() => Started?.Invoke();
        protected override void OnFrame() => Frame?.Invoke();
        protected override void OnLateFrame() => Late?.Invoke();
        protected override void OnDestroyed() => Destroyed?.Invoke();
        public void OnPointerDown(PointerEvent e) => Pressed?.Invoke();
    }

    private string Heard()
    {
        var heard = string.Join(' ', _heard);
        _heard.Clear();
        return heard;
    }

    [Fact]
    public void AFrameHasOneOrder()
    {
        var script = new Script
        {
            Pressed = () => _heard.Add("pressed"),
            Frame = () => _heard.Add("frame"),
            Late = () => _heard.Add("late"),
            Destroyed = () => _heard.Add("destroyed"),
        };
        Scenes.Active.Add(Ui.Screen("Screen").With([new Image(), script]));
        // The script starts in this frame. Its words are thrown away, so that the comparison below
        // sees one ordinary frame.
        _app.Step();
        Heard();
        // The routine runs up to its first yield within this call, so only what follows the yield
        // falls into the frame under test.
        var routine = script.StartRoutine(Steps());
        Tween.Share(0, _ => _heard.Add("tween"));
        Tell(Frames.Next(), "task");
        MainThread.Post(() => _heard.Add("posted"));
        // Joins the delegate behind the call that writes "late", which is why that word still
        // comes before "destroyed".
        script.Late += script.Owner.Destroy;
        // The press runs the frame itself, so no Step follows it.
        _app.PressAndHold(script.Owner, 0);
        Assert.Equal("pressed frame posted task routine tween late destroyed", Heard());
        Assert.True(routine.IsDone);

        IEnumerator Steps()
        {
            yield return null;
            _heard.Add("routine");
        }

        // Returns to the caller at its await. The word is written when the task goes on, and that
        // is the moment being placed in the order.
        async void Tell(Task task, string name)
        {
            await task;
            _heard.Add(name);
        }
    }

    [Fact]
    public void EveryWaitEndsInALaterFrame()
    {
        var script = new Script();
        var begun = 0;
        script.Started = () =>
        {
            begun = Time.FrameNumber;
            foreach (var wait in (object?[])[null, Pause.Seconds(0), Frames.Next(), Frames.Seconds(0),
                Frames.Until(() => Time.FrameNumber > begun)])
                script.StartRoutine(After(wait));
            script.StartRoutine(After(script.StartRoutine(After(null)))); // another routine costs no frame of its own
        };
        Scenes.Active.Add(new SceneObject { script });
        _app.Step();
        // Nothing may go on in the frame in which it began to wait, not even a wait of zero
        // seconds.
        Assert.Equal("", Heard());
        _app.Step();
        // Five waits from the array, the inner routine and the one that waits for it make seven,
        // each heard one frame after begun.
        Assert.Equal("1 1 1 1 1 1 1", Heard());

        IEnumerator After(object? wait)
        {
            yield return wait;
            _heard.Add((Time.FrameNumber - begun).ToString());
        }
    }

    [Fact]
    public void OnlyRoutinesEndWithTheSleepOfTheirObjectAndNothingOutlivesIt()
    {
        var script = new Script();
        var owner = Scenes.Active.Add(new SceneObject { script });
        var routine = script.StartRoutine(Forever());
        Begin();
        // Sleep ends the routine at once, while the call, the task and the tween that Begin
        // started go on. Each takes 0.1 seconds, so all three are heard within the 0.2 that
        // follow.
        owner.SetActive(false);
        Assert.True(routine.IsDone);
        _app.Run(.2f);
        Assert.Equal("call task tween", Heard());
        var (task, tween) = Begin();
        owner.Destroy();
        _app.Run(.2f);
        // Destroying the owner cancels the task through DestroyToken, but the wait for the tween
        // completes as a success, and none of the three words is written. Anonymous objects
        // compare by value, so one assertion covers all of it.
        Assert.Equal(
            new { Heard = "", IsCanceled = true, IsCompletedSuccessfully = true },
            new { Heard = Heard(), task.IsCanceled, tween.IsCompletedSuccessfully });

        (Task, Task) Begin()
        {
            script.After(.1f, () => _heard.Add("call"));
            var tween = owner.Transform.TweenScale(2, .1f).OnComplete(() => _heard.Add("tween"));
            return (Say(), tween.Wait());
        }

        async Task Say()
        {
            await Frames.Seconds(.1f, owner.DestroyToken);
            _heard.Add("task");
        }

        static IEnumerator Forever()
        {
            while (true) yield return null;
        }
    }

    [Fact]
    public void AFailureIsToldAndStopsNothingElse()
    {
        ExpectError("InvalidOperationException");
        var bad = new Script();
        var good = new Script();
        var errors = new List<string>();
        Scenes.Active.Add(new SceneObject("bad") { bad });
        Scenes.Active.Add(new SceneObject("good") { good });
        bad.Frame = () => throw new InvalidOperationException("hook");
        good.Frame = () => _heard.Add("frame");
        bad.StartRoutine(Fail());
        bad.StartRoutine(FailToWait());
        bad.After(0, () => throw new InvalidOperationException("call"));
        Tween.Share(1, _ => throw new InvalidOperationException("tween")).SetTarget(bad);
        MainThread.Post(() => throw new InvalidOperationException("post"));
        // A level above Error keeps the expected failures off the console, while Log.Written still
        // passes each line to Note.
        Log.ConsoleLevel = LogLevel.Error + 1;
        Log.Written += Note;
        _app.Step();
        _app.Step();
        Log.Written -= Note;
        Log.ConsoleLevel = LogLevel.Info;
        Assert.Equal("frame frame", Heard());
        // The last word of a line's first row is the message of its exception. The hook fails in
        // both frames and so is not switched off, while the others fail once, all in the first
        // frame, and do not come back.
        Assert.Equal(["hook", "post", "call", "routine", "condition", "tween", "hook"],
            errors.Select(static e => e.Split('\n')[0].Split(' ')[^1].Trim()));
        // Six of the seven lines name the object. The posted call was given none that could be
        // named.
        Assert.Equal(6, errors.Count(static e => e.Contains("bad")));

        void Note(LogLevel level, string line) => errors.Add(line);

        static IEnumerator Fail()
        {
            yield return null;
            throw new InvalidOperationException("routine");
        }

        static IEnumerator FailToWait()
        {
            // This throws when the condition is asked, not in the body of the routine, so it is a
            // different path from Fail.
            yield return Pause.Until(static () => Time.FrameNumber > 0 ? throw new InvalidOperationException("condition") : false);
        }
    }

    /// <summary>Fails where no hook is running: when it is measured, and when something looks for what lies under the pointer.</summary>
    private sealed class Trap : LayoutGroup
    {
        protected override float Measure(Axis axis) => throw new InvalidOperationException("measure");
        protected override void Place(Axis axis) { }
    }

    private sealed class Mine : Image
    {
        public override bool CatchesPointer { get => throw new InvalidOperationException("touch"); set { } }
    }

    [Fact]
    public void AFailureOutsideAHookEndsNoFrame()
    {
        ExpectError("measure");
        ExpectError("touch");
        var script = new Script { Frame = () => _heard.Add("frame") };
        // The first half of a surrogate pair without its second is no valid text, yet the row must
        // still give the label a sensible width.
        var label = Ui.Text("half an emoji: \uD83D", 40);
        Scenes.Active.Add(Ui.Screen("Screen").With([
            script,
            Ui.Box("Trap", 100, 100).With([new Trap(), new FitContent()]),
            Ui.Box("Row", 900, 100).With([new RowLayout(), label]),
            new Mine(),
        ]));
        _app.Tap(new Vector2(500, 500));
        _app.Picture().Dispose();
        // The script must be heard in both frames although measuring and the search under the
        // pointer throw.
        Assert.Equal("frame frame", Heard());
        Assert.InRange(label.Rect.Width, 200, 400);
    }

    [Fact]
    public void ARoutineThatBeginsByHidingItsObjectEndsThere()
    {
        var script = new Script();
        Scenes.Active.Add(new SceneObject { script });
        // StartRoutine returns only after the routine has reached its first yield. By then the
        // object is inactive, so the routine is already done.
        Assert.True(script.StartRoutine(Hide()).IsDone);

        IEnumerator Hide()
        {
            script.Owner.SetActive(false);
            yield return null;
        }
    }

    [Fact]
    public void WhatIsDestroyedBeforeItStartsNeverStarts()
    {
        var doomed = new Script { Started = () => _heard.Add("start") };
        var single = new Script { Destroyed = () => _heard.Add("destroyed") };
        // This object destroys itself while it is being created, whereas doomed is destroyed right
        // after it was added. Both share one Started delegate, so a start of either would be
        // heard.
        single.Created = () => single.Owner.Destroy();
        single.Started = doomed.Started;
        Scenes.Active.Add(new SceneObject { doomed }).Destroy();
        Scenes.Active.Add(new SceneObject { single });
        _app.Step();
        Assert.Equal("destroyed", Heard());
    }

    [Fact]
    public void AnOldSceneEndsBeforeTheNewOneBegins()
    {
        var leftovers = new List<SceneObject>();
        Scenes.Define("home", 2, scene => scene.Add(new SceneObject("root") { new SceneObject("bar") { Teller() } }));
        Scenes.Define("level", 3, scene => scene.Add(new SceneObject("board") { Teller() }));
        _app.Await(Scenes.LoadAsync("home"));
        // Level overtakes this load before a frame has passed, so home is not built a second time:
        // the one "+home" comes from the load awaited above.
        var first = Scenes.LoadAsync("home");
        var second = Scenes.LoadAsync("level");
        _app.Step();
        Assert.True(first.IsCompleted && second.IsCompleted); // both who asked go on, in the scene that was asked for last
        Assert.Equal("+home/root/bar -home/root/bar +level/board", Heard());
        Assert.False(Assert.Single(leftovers).IsAlive());

        Script Teller()
        {
            var script = new Script();
            script.Created = () => _heard.Add($"+{Scenes.Active.Name}/{script.Owner.Path}");
            script.Destroyed = () =>
            {
                _heard.Add($"-{Scenes.Active.Name}/{script.Owner.Path}");
                // Adds an object to the old scene while that scene is ending. It must go down with
                // it and not turn up in the new one.
                leftovers.Add(Scenes.Active.Add(new SceneObject("leftover")));
            };
            return script;
        }
    }

    [Fact]
    public void ThreeClocksTellPausesApart()
    {
        Time.Scale = .5f;
        _app.Run(1);
        _app.SetPaused(true);
        _app.Skip(60);
        _app.SetPaused(false);
        _app.Run(1);
        // Two seconds run at half speed give 1 on the scaled clock and 2 on the unscaled one. The
        // 60 seconds skipped in the pause count only for RealNow, which makes 62.
        Assert.Equal(
            new { Now = 1.0, UnscaledNow = 2.0, RealNow = 62.0 },
            new { Now = Math.Round(Time.Now, 2), UnscaledNow = Math.Round(Time.UnscaledNow, 2), RealNow = Math.Round(Time.RealNow, 1) });
    }

    [Fact]
    public void AfterThreeDaysEveryFrameStillCounts()
    {
        var turning = 0f;
        Tween.Share(100, share => turning = share).SetEase(Ease.Linear).SetLoops(-1);
        Time.Scale = 8;
        while (Time.Now < 3 * 86400) _app.Step(1 / 3f);
        Time.Scale = 1;
        var (time, share) = (Time.Now, turning);
        _app.Step();
        // A step is 1/60 second, or .0167, and .00017 of the tween's 100 seconds. Near 259200
        // seconds a float moves in steps of 1/64, so a clock of that type would show .0156 here.
        Assert.Equal((.0167, .00017), (Math.Round(Time.Now - time, 4), Math.Round(turning - share, 5)));
    }

    /// <summary>
    /// Version and VersionCode, joined by a dot, must give the very version of the engine's
    /// assembly.
    /// </summary>
    [Fact]
    public void PlayersReadTheVersionThatWasBuilt() =>
        Assert.Equal(typeof(Application).Assembly.GetName().Version, new Version($"{Application.Version}.{Application.VersionCode}"));
}
