/*
 * Fits the shared provider base to rewarded videos by supplying their format and load permission,
 * and passes the reward callback on.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The rewarded videos of <see cref="AdMaxBidfloorSuper"/>.</summary>
public sealed class RewardedBidfloorSuper : AdUnitProviderBase<AdUnitRewarded>, IRewardedVideoProvider
{
    public override EAdFormat Format => EAdFormat.RewardedVideo;
    protected override bool CanLoad => AdLoadPermission.CanLoadRewarded;

    public bool Show(Action? onReceive) => ShowBestForReward(onReceive);
}
