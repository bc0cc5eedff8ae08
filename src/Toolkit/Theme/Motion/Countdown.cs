namespace Toolkit;

/// <summary>Keeps the label on its object at the time that is left. It formats a text only when the second has changed.</summary>
public sealed class Countdown : Component
{
    private Func<float>? _secondsLeft;
    private Func<float, string>? _format;
    private Action? _onOver;
    private int _shown;

    internal void Run(Func<float>? secondsLeft, Func<float, string>? format, Action? onOver)
    {
        _secondsLeft = secondsLeft;
        _format = format;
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
        // From an hour on the usual format shows no seconds.
        var looksTheSame = _format == null && left >= 3600 && left / 60 == _shown / 60;
        _shown = left;
        if (looksTheSame) return;
        Get<Label>()!.Text = _format?.Invoke(left) ?? (left > 0 ? TimeHelper.FormatDHMs(left) : "0s");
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

    public static void StopCountdown(this Label label) => label.Get<Countdown>()?.Run(null, null, null);
}
