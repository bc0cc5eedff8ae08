namespace Pexa.Advertisement.Max;

/// <summary>An ad unit whose ads pay the player.</summary>
public interface IRewardedAdUnit
{
    /// <summary>Called when the mediation says that the reward is earned, be that before or after the close.</summary>
    void SetOnReceived(Action? onReceived);
}

/// <summary>An ad unit of rewarded videos.</summary>
public sealed class AdUnitRewarded : AdUnit, IRewardedAdUnit
{
    private Action? _onReceived;

    public override EAdFormat Format => EAdFormat.RewardedVideo;

    public void SetOnReceived(Action? onReceived) => _onReceived = onReceived;

    protected override void RegisterCallback()
    {
        base.RegisterCallback();
        AdCallback.RegisterOnAdReceivedRewardEvent(AdId, (_, _, _) => Once.Take(ref _onReceived)?.Invoke());
    }
}
