namespace Runtime.UI;

/// <summary>A star and a bar that says in percent how far something has come.</summary>
public sealed class StarProgressDisplay : Component, INeedsRect
{
    private const float Seconds = .25f;

    private ProgressBar _bar = null!;
    private int _currentPercentValue;

    public static StarProgressDisplay Build(float width = 420)
    {
        var display = new StarProgressDisplay { _bar = Theme.Bar(width) };
        Ui.Box("Star progress", width, 96).With([display, display._bar, Ui.Picture("icon-star", 96).Left(-40)]);
        display.Show(0);
        return display;
    }

    /// <summary>A number that runs there stops at 100; one that is set at once may be higher.</summary>
    public void UpdateFillPercent(int nextValue, bool withTween)
    {
        Tween.KillAll(this);
        var from = _currentPercentValue;
        if (withTween)
            Tween.Share(Seconds, share => Show(Math.Min(100, (int)MathF.Round(float.Lerp(from, nextValue, share)))))
                .SetTag(this).SetTarget(Owner);
        else Show(nextValue);
    }

    private void Show(int percent)
    {
        _currentPercentValue = percent;
        _bar.FillAmount = percent / 100f;
        _bar.txtValue!.Text = $"{percent}%";
    }
}
