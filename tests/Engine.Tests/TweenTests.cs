/*
 * Drives tweens of one number, or of a scene object's transform, by running a HeadlessApp for set
 * times, and checks values and callbacks. The helper To animates _value through a getter and a
 * setter, so a test can change the number between frames and see when the tween reads it. Bounds
 * are loose in mid-course, while ends must be exact.
 */
namespace EngineTests;

public sealed class TweenTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    public void Dispose() => _app.Dispose();
    private float _value;

    private Tween To(float end, float seconds) => Tween.To(() => _value, v => _value = v, end, seconds);

    [Fact]
    public void StartsFromTheValueAfterItsDelayAndStandsOnItsEnd()
    {
        var done = 0;
        To(10, 1).SetDelay(.5f).SetEase(Ease.Linear).OnComplete(() => done++);
        _app.Run(.4f);
        _value = 6;
        _app.Run(.6f);
        // The start is read when the delay ends: halfway from 6 to 10 is 8, whereas a start read
        // at creation would give 5.
        Assert.InRange(_value, 7.8f, 8.2f);
        _app.Run(1);
        Assert.Equal((10, 1), (_value, done));
    }

    [Fact]
    public void KillIsNotCompletionButWakesWhoeverWaits()
    {
        var done = false;
        var tween = To(10, 1).SetTag(7).OnComplete(() => done = true);
        var wait = tween.Wait();
        _app.Run(.5f);
        Assert.Equal(1, Tween.KillAll(7));
        // Killing finishes the wait but skips OnComplete and leaves the value midway; with
        // complete it jumps to the end and calls back.
        Assert.True(wait.IsCompletedSuccessfully);
        Assert.False(done);
        Assert.InRange(_value, 1, 9.9f);
        To(20, 1).SetTag(7).OnComplete(() => done = true);
        Tween.KillAll(7, complete: true);
        Assert.Equal((20, true), (_value, done));
    }

    [Fact]
    public void RestartedInTheFrameOfItsEndItKeepsItsPace()
    {
        var tween = To(10, 1).SetEase(Ease.Linear);
        _app.Step();
        tween.Complete();
        tween.Restart();
        _app.Run(.5f);
        // Restart goes back to the first start, 0, so half the time gives 5; from the current 10
        // it would not move.
        Assert.InRange(_value, 4.8f, 5.2f);
    }

    [Fact]
    public void PartsOfASequenceEndSilentlyWithTheirObjects()
    {
        var gone = Scenes.Active.Add(new SceneObject());
        var heard = "";
        Sequence.Create().Append(gone.Transform.TweenScale(2, .1f).OnComplete(() => heard += "part")).OnComplete(() => heard += "whole");
        // The destroyed object's part drops its own callback, but the sequence still reaches its
        // end.
        gone.Destroy();
        _app.Run(.2f);
        Assert.Equal("whole", heard);
    }

    [Fact]
    public void BackAndForthEndsAtTheStart()
    {
        To(10, .1f).SetLoops(2, backAndForth: true).SetEase(Ease.Linear);
        _app.Run(.1f);
        // One loop is one way, so .1 s leads to the far end and the second loop back.
        Assert.InRange(_value, 8.3f, 10);
        _app.Run(.3f);
        Assert.Equal(0, _value);
    }

    [Fact]
    public void SequencesRunTheirPartsInPlaceAndLoop()
    {
        var heard = "";
        Sequence.Create().Append(To(10, .1f)).AppendCallback(() => heard += "a").AppendInterval(.1f)
            .Append(To(20, .1f).OnComplete(() => heard += "b")).SetLoops(2).OnComplete(() => heard += "c");
        _app.Run(.15f);
        // At .15 s the sequence is inside its interval: the first part and its callback are done.
        // Both loops call a and b, and only the end of the whole adds c.
        Assert.Equal((10, "a"), (_value, heard));
        _app.Run(1);
        Assert.Equal((20, "ababc"), (_value, heard));
    }

    [Fact]
    public void UnscaledTweensRunAtTimeScaleZero()
    {
        Time.Scale = 0;
        To(10, .1f);
        _app.Run(.3f);
        Assert.Equal(0, _value);
        To(10, .1f).SetUnscaled();
        _app.Run(.3f);
        Assert.Equal(10, _value);
    }

    [Fact]
    public void PunchesReturnAndJumpsLand()
    {
        var thing = Scenes.Active.Add(new SceneObject("thing")).Transform;
        thing.TweenPunchScale(new(.1f), .4f).SetEase(Ease.OutElastic);
        thing.TweenLocalJump(new(5, 0, 0), 1, 1, .5f);
        _app.Run(.25f);
        // Halfway through its .5 s the jump is near the top of its height of 1.
        Assert.InRange(thing.Position.Y, .8f, 1);
        _app.Run(.5f);
        Assert.Equal((Vector3.One, new Vector3(5, 0, 0)), (thing.LocalScale, thing.Position));
    }

    [Fact]
    public void ATweenThatStandsStillEndsWithItsTarget()
    {
        var target = Scenes.Kept.Add(new SceneObject("Target"));
        // Neither can run out by itself: one is paused and endless, the other waits for game time
        // that stands still. Only the loss of the target can end them.
        var paused = To(1, 1).SetLoops(-1).SetTarget(target);
        var frozen = To(1, 1).SetTarget(target);
        paused.Pause();
        Time.Scale = 0;
        target.Destroy();
        _app.Run(.1f);
        Assert.Equal((false, false), (paused.IsActive, frozen.IsActive));
    }
}
