namespace Pexa.Advertisement.Max;

/// <summary>
/// Keeps one ad unit loaded: at once, after each show, and once a minute for safety. Failed loads are tried again after 2,
/// 4, 8 and at last 64 seconds of play.
/// </summary>
public abstract class SingleUnitProvider<TAdUnit> : AdProviderBase, IAdsUnitProvider where TAdUnit : AdUnit, new()
{
    private const int MostDoublings = 6;
    private const float AutoLoadSeconds = 60;
    private int _retryCount;

    protected SingleUnitProvider(string id)
    {
        if (string.IsNullOrEmpty(id)) AdDebugger.LogWarning($"The ad data names no unit for {Format}: no such ad will load");
        Unit.SetAdId(id);
        Unit.Init();
        Unit.Vacated += Load;
        StartOpportunity();
        PexaGo.SStartRoutine(AutoLoad());
    }

    protected TAdUnit Unit { get; } = new();
    public sealed override EAdFormat Format => Unit.Format;
    public bool IsReady => Unit.IsReady;
    public double Ecpm => Unit.Ecpm;
    public AdUnit[] AllIds => [Unit];

    protected sealed override bool IsOpportunitySuccess() => IsReady;

    protected virtual bool NeedsLoad => !IsReady && !Unit.IsAwaited;

    public void Load()
    {
        if (NeedsLoad) Unit.Load(OnLoaded, OnLoadFailed);
    }

    private IEnumerator AutoLoad()
    {
        while (true)
        {
            Load();
            yield return Pause.Seconds(AutoLoadSeconds);
        }
    }

    private void OnLoaded(AdInfo info)
    {
        _retryCount = 0;
        OpportunitySuccess();
    }

    private void OnLoadFailed(AdError? errorInfo) => RetryAfter(1 << Math.Min(++_retryCount, MostDoublings), Load);

    /// <summary>
    /// For a unit that is ready. Calls back once, however the show ends, and tells whether the ad was displayed. Returns false, and never
    /// calls back, if the ad has expired meanwhile.
    /// </summary>
    protected bool ShowUnit(Action<bool>? onClosed)
    {
        Unit.CloseLast();
        if (!Unit.Show()) return false;
        var wasDisplayed = false;
        Unit.SetOnShowSuccess(info =>
        {
            wasDisplayed = true;
            OpportunityShowSuccess(info);
        });
        Unit.SetOnShowFail(OpportunityShowFail);
        Unit.SetOnClose(() => onClosed?.Invoke(wasDisplayed));
        return true;
    }
}
