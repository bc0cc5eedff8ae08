/*
 * Checks countdowns and condition waits of the global timer: replacement by id, stopping,
 * repeating, failing callbacks and pauses. Callbacks add a name to one list per test, and its
 * order is compared after the app has run for a set time. The timer is reached through its global
 * instance, and it must switch itself off once nothing is waiting.
 */
using Vantle;
using CountdownEvent = Vantle.CountdownEvent;

namespace VantleTests;

public sealed class TimerEventsTests : IDisposable
{
    private readonly HeadlessApp _app = new();
    private readonly List<string> _heard = [];
    public void Dispose() => _app.Dispose();

    private static TimerEvents Timer => TimerEventsGlobal.Instance;
    /// <summary>
    /// Several countdowns with the default id 0 run side by side in these tests; only a non-zero id
    /// is used to replace one.
    /// </summary>
    private CountdownEvent Countdown(string name, float seconds, int id = 0, bool unscaled = false) =>
        Timer.WaitForSeconds(new CountdownEvent(id) { waitTime = seconds, unscaledTime = unscaled, onTimeOut = _ => _heard.Add(name) });

    [Fact]
    public void AFailingCallStopsNoTimerAndComesOnce()
    {
        ExpectError("TimerEventsGlobal");
        var errors = 0;
        var open = false;
        // The event is static, so the handler must be removed again or it would go on counting
        // after the test.
        Log.Written += Count;
        Countdown("before", .2f);
        Timer.WaitForSeconds(.1f, () => throw new InvalidOperationException("countdown"));
        Timer.WaitForCondition(() => true, () => throw new InvalidOperationException("condition"));
        Timer.WaitForCondition(() => throw new InvalidOperationException("question"), () => _heard.Add("never"));
        Timer.WaitForCondition(() => open, () => _heard.Add("opened"));
        _app.Run(.5f);
        open = true;
        _app.Step();
        Log.Written -= Count;
        Assert.Equal(["before", "opened"], _heard);
        // Half a second spans many frames, yet each of the three failures is logged once: whatever
        // threw is dropped, not asked again. The countdown and the open condition beside them
        // still finish.
        Assert.Equal(3, errors);

        void Count(LogLevel level, string _) => errors += level == LogLevel.Error ? 1 : 0;
    }

    [Fact]
    public void ACallMayRegisterItsOwnIdAgain()
    {
        var rounds = 0;
        Again();
        _app.Run(1.05f);
        Assert.Equal(5, rounds);

        // Registers id 7 from within the call of id 7. If the finished entry were removed by id
        // afterwards, the new one would go with it and the rounds would stop at 1 instead of 5.
        void Again() => Timer.WaitForSeconds(new CountdownEvent(7) { waitTime = .2f, onTimeOut = _ => { rounds++; Again(); } });
    }

    [Fact]
    public void ANewCountdownTakesThePlaceOfItsId()
    {
        Countdown("old", .2f, id: 7);
        _app.Run(.1f);
        Countdown("new", .2f, id: 7);
        // Stop makes its callback come at once, which is why "stopped" is first. At .25 seconds
        // the replaced countdown would have been due, and the new one is due only at .3.
        Countdown("stopped", 9).Stop();
        _app.Run(.15f);
        Assert.Equal(["stopped"], _heard);
        _app.Run(.1f);
        Assert.Equal(["stopped", "new"], _heard);
        Assert.False(Timer.Enabled);
    }

    /// <summary>Stopped from outside it calls once more, as every countdown does; from its own call it has just called.</summary>
    [Fact]
    public void AStoppedCountdownRepeatsNoMore()
    {
        var outside = Repeating("outside");
        var inside = Repeating("inside");
        // Stopping from within its own callback must not call it a second time. Stop from outside
        // does call, which gives the second "outside" below.
        inside.onTimeOut += _ => inside.Stop();
        _app.Run(.15f);
        Assert.Equal(["inside", "outside"], _heard);
        outside.Stop();
        _app.Run(.5f);
        Assert.Equal(["inside", "outside", "outside"], _heard);
        Assert.False(Timer.Enabled);

        // Assigning replaces the handler that stopped it. After Restart and a new registration it
        // repeats as before, three times in .35 seconds.
        inside.onTimeOut = _ => _heard.Add("again");
        inside.waitTime = .1f;
        inside.Restart();
        Timer.WaitForSeconds(inside);
        _app.Run(.35f);
        Assert.Equal(["again", "again", "again"], _heard[3..]);

        CountdownEvent Repeating(string name)
        {
            var countdown = Countdown(name, .1f);
            countdown.autoRestart = true;
            return countdown;
        }
    }

    [Fact]
    public void AFailingUpdateEndsNoWait()
    {
        ExpectError("not yet");
        var frames = 0;
        // The first update throws, but the wait must go on until the third frame makes the
        // condition true.
        Timer.WaitForCondition(new ConditionEvent
        {
            triggerCondition = () => frames == 3,
            onTrigger = () => _heard.Add("triggered"),
            onUpdate = () =>
            {
                frames++;
                if (frames == 1) throw new InvalidOperationException("not yet");
            },
        });
        _app.Run(.2f);
        Assert.Equal(["triggered"], _heard);
    }

    [Fact]
    public void OnlyUnscaledCountdownsSeeStandingTimeAndPauses()
    {
        Time.Scale = 0;
        Countdown("scaled", .1f);
        Countdown("unscaled", .1f, unscaled: true);
        Countdown("long", 30, unscaled: true);
        _app.Run(.2f);
        Assert.Equal(["unscaled"], _heard);
        _app.SetPaused(true);
        // Sixty seconds pass while paused, which is enough for the countdown of 30. The one
        // registered after the pause must not be charged for them and still has nearly its 5
        // seconds.
        _app.Skip(60);
        _app.SetPaused(true); // windows say it twice
        _app.SetPaused(false);
        var late = Countdown("afterwards", 5, unscaled: true);
        _app.Step();
        Assert.Equal(["unscaled", "long"], _heard);
        Assert.InRange(late.RemainSeconds(), 4.9f, 5);
    }
}
