namespace Pexa.Advertisement.Max;

/// <summary>The base of the providers of one format. It reports where one opportunity to show an ad ends and the next begins.</summary>
public abstract class AdProviderBase
{
    private Routine? _retry;

    public abstract EAdFormat Format { get; }
    /// <summary>Whether an ad could be shown now.</summary>
    protected abstract bool IsOpportunitySuccess();

    /// <summary>
    /// Starts the wait after which a failed load is tried again, in the place of one that still runs: whatever has started the load, there
    /// is one chain of retries.
    /// </summary>
    protected void StartRetry(IEnumerator waitAndLoad)
    {
        _retry?.Stop();
        _retry = PexaGo.SStartRoutine(waitAndLoad);
    }

    protected void StartOpportunity()
    {
        AdTrack.StartOpportunity(Format);
        CheckOpportunitySuccess();
    }

    protected void CheckOpportunitySuccess()
    {
        if (IsOpportunitySuccess()) OpportunitySuccess();
    }

    protected void OpportunitySuccess() => AdTrack.OpportunitySuccess(Format);

    protected void OpportunityShowSuccess(AdInfo? info) => StartOpportunity();

    protected void OpportunityShowFail(AdError? errorInfo)
    {
        if (errorInfo == null) return;
        AdTrackMax.TrackAdShowFailEvent(Format, errorInfo);
        StartOpportunity();
    }
}
