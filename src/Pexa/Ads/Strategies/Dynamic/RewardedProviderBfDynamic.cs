/*
 * Gives the shared base class its format, count key and load permission; showing goes through
 * ShowBestForReward, whose result is passed on unchanged.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The rewarded videos of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class RewardedProviderBfDynamic()
    : AdUnitProviderBfDynamicBase<AdUnitRewarded, AdUnitRewardedDynamic>("bf_ultra_rewarded_ad_count"), IRewardedVideoProvider
{
    public override EAdFormat Format => EAdFormat.RewardedVideo;
    protected override bool CanLoad => AdLoadPermission.CanLoadRewarded;

    public bool Show(Action? onReceive) => ShowBestForReward(onReceive);
}
