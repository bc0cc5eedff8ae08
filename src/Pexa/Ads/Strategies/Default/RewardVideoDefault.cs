namespace Pexa.Advertisement.Max;

/// <summary>The one rewarded video of the default strategy.</summary>
public sealed class RewardVideoDefault(string id) : SingleUnitProvider<AdUnitRewarded>(id), IRewardedVideoProvider
{
    private Action? _onClose;

    // Videos take long to load: a request that is on its way is not repeated.
    protected override bool NeedsLoad => base.NeedsLoad && !Unit.IsLoading;

    /// <summary>The callback runs once, when the next video has closed or could not be displayed.</summary>
    public void SetOnClose(Action? onClose) => _onClose = onClose;

    public bool Show(Action? onReceive)
    {
        if (!IsReady) return false;
        Unit.SetOnReceived(onReceive);
        return ShowUnit(_ => Once.Take(ref _onClose)?.Invoke());
    }
}
