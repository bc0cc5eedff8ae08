namespace Pexa.Advertisement.Max;

/// <summary>The base of the providers of one format. It reports where one opportunity to show an ad ends and the next begins.</summary>
public abstract class AdProviderBase
{
    private Routine? _retry;
    private int _retrySeconds;

    public abstract EAdFormat Format { get; }
    /// <summary>Whether an ad could be shown now.</summary>
    protected abstract bool IsOpportunitySuccess();
    protected bool IsRetryDue => _retry is { IsDone: false };

    /// <summary>
    /// Loads again after so many seconds of play. Only a shorter wait takes the place of one that still runs: whatever started the loads
    /// that fail, there is one chain of retries.
    /// </summary>
    protected void RetryAfter(int seconds, Action load)
    {
        if (IsRetryDue && _retrySeconds <= seconds) return;
        _retry?.Stop();
        _retrySeconds = seconds;
        _retry = PexaGo.SStartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return Pause.Seconds(seconds);
            _retry = null; // the load may fail at once
            load();
        }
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
