namespace Stages;

/// <summary>Counts the advertisements that nobody asked for, and notes those that come too soon.</summary>
internal sealed class AdvertCount(SeasonDiary diary)
{
    private const int FirstLevel = 10;
    private const float LeastSecondsBetween = 300;

    /// <summary>Null until the launch has shown one.</summary>
    private double? _last;

    public int Shown { get; private set; }
    public double HoursPlayed { get; private set; }
    public double PerHour => Shown / HoursPlayed;

    /// <summary>Call it after every start.</summary>
    public void Subscribe()
    {
        _last = null;
        AdsManager.onInterstitialAdsCompleted += Note;
    }

    public void EndLaunch() => HoursPlayed += Time.RealNow / 3600;

    private void Note()
    {
        Shown++;
        if (diary.Now.Level < FirstLevel) diary.Fault("an advertisement among the first levels");
        if (Time.RealNow - _last < LeastSecondsBetween) diary.Fault($"an advertisement after {Time.RealNow - _last:0} seconds");
        _last = Time.RealNow;
    }
}
