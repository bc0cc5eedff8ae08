using Runtime.Utilities;

namespace Runtime.UI;

/// <summary>
/// Counts down on its label, second by second, and then calls back. It goes on while the game stands still and while the label
/// is hidden, until it is disposed.
/// </summary>
public sealed class TimeRemainElement : Component, INeedsRect
{
    private const int WarnHours = 24;

    private CancellationTokenSource? _timeRemainCancellationTokenSource;

    /// <summary>What the label shows around the time {0}, with <see cref="_textTitleColor"/> as {1}.</summary>
    public string? _formatKeyString { get; set; }
    public string _textTitleColor { get; set; } = "";
    /// <summary>Paints the time white, and red when it is almost over.</summary>
    public bool _changeColorOnTimeAlmostRunOut { get; set; }
    /// <summary>Takes the two colours below instead; an empty one means plain red or green.</summary>
    public bool _useCustomColor { get; set; }
    public string _warningColorHex { get; set; } = "";
    public string _normalColorHex { get; set; } = "";

    public bool HasInitialized => _timeRemainCancellationTokenSource != null;

    public void Initialize() => _timeRemainCancellationTokenSource ??= new();

    /// <summary>Ends the countdown without its callback.</summary>
    public void Dispose()
    {
        _timeRemainCancellationTokenSource?.Cancel();
        _timeRemainCancellationTokenSource?.Dispose();
        _timeRemainCancellationTokenSource = null;
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>Writes the label at once and starts counting. An earlier countdown ends.</summary>
    /// <param name="endTimeInSeconds">Since the game's origin date, or from now on.</param>
    /// <param name="formatType">How the time is written.</param>
    /// <param name="relativeToNow">Which of the two.</param>
    /// <param name="onFinishTimeRemain">Called when the zero has been seen.</param>
    public void SetTimeRemain(long endTimeInSeconds, TimeFormatType formatType, bool relativeToNow, Action? onFinishTimeRemain = null)
    {
        Dispose();
        Initialize();
        var end = endTimeInSeconds + (relativeToNow ? TimeManager.NowInSeconds : 0);
        var token = _timeRemainCancellationTokenSource!.Token;
        var run = ShowTimeLeft(end, formatType) > 0
            ? StartCountdown(end, formatType, onFinishTimeRemain, token)
            : OnFinishCountTimeAsync(onFinishTimeRemain, token);
        run.Forget(ToString());
    }

    private async Task StartCountdown(long end, TimeFormatType formatType, Action? onFinishTimeRemain, CancellationToken token)
    {
        do await Frames.UnscaledSeconds(1, token);
        while (this.IsAlive() && ShowTimeLeft(end, formatType) > 0);
        await Frames.UnscaledSeconds(1, token);
        if (this.IsAlive()) onFinishTimeRemain?.Invoke();
    }

    private static async Task OnFinishCountTimeAsync(Action? onFinishTimeRemain, CancellationToken token)
    {
        await Frames.UnscaledSeconds(.1f, token);
        onFinishTimeRemain?.Invoke();
    }

    private long ShowTimeLeft(long end, TimeFormatType formatType)
    {
        var left = Math.Max(0, end - TimeManager.NowInSeconds);
        Get<Label>()?.Text = GetTextRemain(left, formatType);
        return left;
    }

    public string GetTextRemain(long timeRemain, TimeFormatType formatType)
    {
        var (text, warning) = TimeUtility.FormatTimeDuration(timeRemain, formatType, WarnHours);
        if (_changeColorOnTimeAlmostRunOut) text = $"<color={ColorOf(warning)}>{text}</color>";
        return _formatKeyString == null ? text : string.Format(_formatKeyString, text, _textTitleColor);
    }

    private string ColorOf(bool warning)
    {
        if (!_useCustomColor) return warning ? "#FF361C" : "#ffffff";
        var custom = warning ? _warningColorHex : _normalColorHex;
        if (custom.Length > 0) return custom;
        return warning ? "red" : "green";
    }
}
