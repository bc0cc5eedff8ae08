namespace Pexa.Advertisement.Max;

/// <summary>The overlay for computed floors: the stage, the ad count that chooses it, and the pool of priced units.</summary>
public sealed class BfDynamicCanvasMode : ICanvasDebuggerMode
{
    private BfDynamicColumn<AdUnitInterstitial, AdUnitInterstitialDynamic> _interstitial = null!;
    private BfDynamicColumn<AdUnitRewarded, AdUnitRewardedDynamic> _rewarded = null!;

    public void BuildUI(SceneObject interstitialContent, SceneObject rewardedContent)
    {
        _interstitial = new(OverlayColumn.Interstitial(interstitialContent), static () => AdMaxBfDynamic.Instance?.InterstitialDebug);
        _rewarded = new(OverlayColumn.Rewarded(rewardedContent), static () => AdMaxBfDynamic.Instance?.RewardedDebug);
    }

    public void Refresh(Label interstitialHeader, Label rewardedHeader)
    {
        _interstitial.Refresh(interstitialHeader);
        _rewarded.Refresh(rewardedHeader);
    }
}
