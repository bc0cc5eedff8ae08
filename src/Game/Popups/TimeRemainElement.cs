using System.Collections;
using Runtime.Utilities;

namespace Runtime.UI;

/// <summary>Counts down on its label, second by second, and then calls back. It goes on while the game stands still.</summary>
public sealed class TimeRemainElement : Component, INeedsRect
{
    private const int WarnHours = 24;
    [NotCopied] private Routine? _countdown;

    /// <summary>What the label shows around the time {0}, with <see cref="_textTitleColor"/> as {1}.</summary>
    public string? _formatKeyString { get; set; }
    public string _textTitleColor { get; set; } = "";
    /// <summary>Paints the time in one of the two colours.</summary>
    public bool _changeColorOnTimeAlmostRunOut { get; set; }
    public string _warningColorHex { get; set; } = "#FF361C";
    public string _normalColorHex { get; set; } = "#ffffff";

    /// <summary>Starts anew.</summary>
    /// <param name="endTimeInSeconds">Since the game's origin date, or from now on.</param>
    /// <param name="formatType">How the time is written.</param>
    /// <param name="relativeToNow">Which of the two.</param>
    /// <param name="onFinishTimeRemain">Called when the zero has been seen.</param>
    public void SetTimeRemain(long endTimeInSeconds, TimeFormatType formatType, bool relativeToNow, Action? onFinishTimeRemain = null)
    {
        Dispose();
        _countdown =
            StartRoutine(StartCountdown(endTimeInSeconds + (relativeToNow ? TimeManager.NowInSeconds : 0), formatType, onFinishTimeRemain));
    }

    /// <summary>Ends the countdown without its callback, as switching the label off does.</summary>
    public void Dispose() => _countdown?.Stop();

    private IEnumerator StartCountdown(long end, TimeFormatType formatType, Action? finished)
    {
        var wasOver = ShowTimeLeft() == 0;
        if (!wasOver)
        {
            do yield return Pause.UnscaledSeconds(1);
            while (ShowTimeLeft() > 0);
        }
        yield return Pause.UnscaledSeconds(wasOver ? .1f : 1);
        finished?.Invoke();

        long ShowTimeLeft()
        {
            var left = Math.Max(0, end - TimeManager.NowInSeconds);
            Get<Label>()?.Text = GetTextRemain(left, formatType);
            return left;
        }
    }

    public string GetTextRemain(long timeRemain, TimeFormatType formatType)
    {
        var (text, warning) = TimeUtility.FormatTimeDuration(timeRemain, formatType, WarnHours);
        if (_changeColorOnTimeAlmostRunOut) text = $"<color={(warning ? _warningColorHex : _normalColorHex)}>{text}</color>";
        return _formatKeyString == null ? text : string.Format(_formatKeyString, text, _textTitleColor);
    }
}
