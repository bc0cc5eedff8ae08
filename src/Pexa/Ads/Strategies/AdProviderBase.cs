namespace Pexa.Advertisement.Max;

/// <summary>The base of the providers of one format. It reports where one opportunity to show an ad ends and the next begins.</summary>
public abstract class AdProviderBase
{
    public abstract EAdFormat Format { get; }
    /// <summary>Whether an ad could be shown now.</summary>
    protected abstract bool IsOpportunitySuccess();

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
