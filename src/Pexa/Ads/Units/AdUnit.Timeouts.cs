namespace Pexa.Advertisement.Max;

// A load or a show that the mediation never answers counts as failed, and an ad whose close it never reports as closed, so that
// neither the game nor the provider waits for ever.
public abstract partial class AdUnit
{
    private const float LoadTimeoutSeconds = 180, DisplayTimeoutSeconds = 10, WatchTimeoutSeconds = 180;
    private static readonly AdError s_noAnswer = new("No answer from the mediation");

    private Routine? _loadTimeout, _displayTimeout;

    private void StartLoadTimeout() => Restart(ref _loadTimeout, LoadTimeoutSeconds, () =>
    {
        if (IsLoading) OnLoadFailed(Format, s_noAnswer);
    });

    /// <summary>It ends when the ad is displayed.</summary>
    private void StartDisplayTimeout() =>
        Restart(ref _displayTimeout, DisplayTimeoutSeconds, () => OnDisplayFailed(Format, s_noAnswer, AdInfo ?? new(AdId)));

    /// <summary>All listeners hear of the close. An ad that is watched for longer still pays when the mediation says so.</summary>
    private void StartWatchTimeout(AdInfo adInfo) =>
        Restart(ref _displayTimeout, WatchTimeoutSeconds, () => AdCallback.OnAdHiddenEvent(Format, AdId, adInfo));

    private static void Restart(ref Routine? timeout, float seconds, Action onTimeout)
    {
        timeout?.Stop();
        timeout = PexaGo.SStartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return Pause.UnscaledSeconds(seconds);
            onTimeout();
        }
    }
}
