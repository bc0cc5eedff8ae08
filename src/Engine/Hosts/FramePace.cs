using System.Diagnostics;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Keeps frames in step with the screen. Each stays for the same number of its pictures, so that motion is even; that makes 60 to 119
/// frames a second.
/// </summary>
public class FramePace
{
    private const double FewestPerSecond = 59; // screens of 59.94 and 119.88 hertz count as 60 and 120
    /// <summary>The seconds between two pictures of the screen, and how many of them a frame stays.</summary>
    private double _picture = 1 / 60.0;
    private int _pictures = 1;
    /// <summary>What frames have taken lately, leaving out the slow ones.</summary>
    private double _usual = 1 / 60.0;
    private double _last, _shown, _rest;

    public FramePace() => _last = _shown = Now;

    protected virtual double Now => Stopwatch.GetTimestamp() / (double)Stopwatch.Frequency;
    protected virtual void Sleep(double seconds) => SDL_DelayPrecise((ulong)(seconds * 1e9));

    private double Frame => _pictures * _picture;

    /// <summary>False where frames keep to another rhythm than the screen told: some tell none, or that of a second screen.</summary>
    private bool IsInStep => Math.Abs(_usual / Frame - 1) < .05;

    /// <summary>Takes over the pictures a second of the screen that the window is on; 0 when it does not tell.</summary>
    public void Follow(double perSecond)
    {
        if (perSecond <= 0) perSecond = 60;
        _picture = 1 / perSecond;
        _pictures = Math.Max(1, (int)(perSecond / FewestPerSecond));
        _usual = Frame;
    }

    /// <summary>The seconds by which the game moves on. They are as even as the pictures will be, not as the measured times are.</summary>
    public float SinceLastFrame()
    {
        var now = Now;
        var passed = now - _last;
        _last = now;
        if (passed < 1.5 * Frame) _usual += (passed - _usual) * .02;
        var seconds = passed + _rest;
        var even = IsInStep && Math.Abs(seconds - Frame) < Frame / 4 ? Frame : seconds;
        _rest = seconds - even;
        return (float)even;
    }

    /// <summary>Leaves out the time since the last frame.</summary>
    public void Skip() => _last = Now;

    /// <summary>Holds a drawn frame until the screen's next picture is the one that it should be in.</summary>
    public void WaitToShow()
    {
        if (_pictures > 1) SleepUntil(_shown + Frame - _picture / 2);
    }

    /// <summary>Call it when a frame has been shown. It waits only where the screen has not done so.</summary>
    public void WaitAfterShowing()
    {
        var due = _shown + Frame;
        var isTooFast = due - Now > _picture / 4;
        if (isTooFast) SleepUntil(due);
        _shown = isTooFast ? due : Now;
    }

    private void SleepUntil(double time)
    {
        if (time - Now is var seconds and > 0) Sleep(seconds);
    }
}
