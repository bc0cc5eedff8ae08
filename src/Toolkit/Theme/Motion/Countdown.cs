namespace Toolkit;

/// <summary>Keeps the label on its object at the time that is left. It formats a text only when the second has changed.</summary>
public sealed class Countdown : Component
{
    private const int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;
    private Func<float>? _secondsLeft;
    private Func<float, string>? _format;
    private Func<string, string>? _sentence;
    private Action? _onOver;
    private int _shown;

    internal void Run(Func<float>? secondsLeft, Func<float, string>? format, Action? onOver, Func<string, string>? sentence = null)
    {
        _secondsLeft = secondsLeft;
        _format = format;
        _sentence = sentence;
        _onOver = onOver;
        _shown = -1;
        OnFrame();
    }

    protected override void OnFrame()
    {
        if (_secondsLeft == null) return;
        var left = Math.Max(0, (int)MathF.Ceiling(_secondsLeft()));
        if (left == _shown) return;
        var hasEnded = left == 0 && _shown > 0;
        // The usual format shows no seconds from an hour on, and no minutes from a day on.
        var step = left >= Day ? Hour : left >= Hour ? Minute : 1;
        var looksTheSame = _format == null && _shown >= 0 && left / step == _shown / step;
        _shown = left;
        if (looksTheSame) return;
        var time = _format?.Invoke(left) ?? (left > 0 ? TimeHelper.FormatDHMs(left) : "0s");
        Get<Label>()!.Text = _sentence?.Invoke(time) ?? time;
        if (hasEnded) _onOver?.Invoke();
    }
}

public static class Countdowns
{
    /// <summary>
    /// Lets the label show a running time. Call it on the instance: copies of a template do not take the functions along.
    /// </summary>
    /// <param name="label">Shows the time.</param>
    /// <param name="secondsLeft">Asked in every frame while the label is shown.</param>
    /// <param name="format">Defaults to the two largest units: "2h 5m".</param>
    /// <param name="onOver">Called when the time is seen to reach 0.</param>
    public static void CountDown(this Label label, Func<float> secondsLeft, Func<float, string>? format = null, Action? onOver = null) =>
        label.Owner.GetOrAdd<Countdown>().Run(secondsLeft, format, onOver);

    /// <summary>The same with words around the two largest units: "Refresh in 2h 5m".</summary>
    public static void CountDownIn(this Label label, Func<string, string> sentence, Func<float> secondsLeft) =>
        label.Owner.GetOrAdd<Countdown>().Run(secondsLeft, null, null, sentence);

    public static void StopCountdown(this Label label) => label.Get<Countdown>()?.Run(null, null, null);
}
