namespace Pexa.Advertisement.Max;

/// <summary>The one rewarded video of the default strategy.</summary>
public sealed class RewardVideoDefault(string id) : SingleUnitProvider<AdUnitRewarded>(id), IRewardedVideoProvider
{
    // Videos take long to load: a request that is on its way is not repeated.
    protected override bool NeedsLoad => base.NeedsLoad && !Unit.IsLoading;

    public bool Show(Action? onReceive)
    {
        if (!IsReady) return false;
        Unit.SetOnReceived(onReceive);
        return ShowUnit(onClosed: null);
    }
}
