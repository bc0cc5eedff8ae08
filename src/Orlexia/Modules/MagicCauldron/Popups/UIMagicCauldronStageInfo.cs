/*
 * Fills a row and shows it as locked, current or claimed. SetData gives a stage its number and
 * reward; Refresh must follow, since it decides whether the track is lit. The chest gets no
 * SetData and reads its rewards from the service when tapped.
 */
namespace Orlexia.MagicCauldron;

/// <summary>A row of the stage list: a stage with its reward, or the chest.</summary>
public sealed partial class UIMagicCauldronStageInfo : Component, INeedsRect
{
    private const float _fadeRewardAmount = .45f;

    private static readonly TextStyle txtStageUnclaimedMat = TextStyle.Counter;
    private static readonly TextStyle txtStageClaimedMat = TextStyle.Gold;

    public void SetData(int stage, IGameRewardData rewardData)
    {
        line?.SetActive(true);
        txtStage?.Text = $"{stage}";
        _rewardDisplay.Value?.SetData(rewardData);
    }

    public void Refresh(bool isUnlock, bool isClaimed)
    {
        lockIcon.SetActive(!isUnlock);
        tickIcon.SetActive(isClaimed);
        backgroundClaim.SetActive(isClaimed);
        line?.SetActive(isClaimed);
        _rewardCanvasGroup?.Alpha = isClaimed && _fadeRewardWhenClaimed ? _fadeRewardAmount : 1;
        // Lit for the current row alone: unlocked but not yet claimed.
        foreach (var light in currentStageLight) light.SetActive(isUnlock && !isClaimed);
        txtStage?.Style = isClaimed ? txtStageClaimedMat : txtStageUnclaimedMat;
    }

    public void OnClickChest()
    {
        var rewards = IRequiredService<MagicCauldronService>.Service.ChestRewards;
        IRequiredService<IToolTipService>.Service.ShowRewardsAt(btnChest!.Rect, rewards);
    }

    /// <summary>
    /// Only the chest row has this button, which is why OnClickChest can rely on it.
    /// </summary>
    protected override void OnCreated() => btnChest?.RegisterOnClick(OnClickChest);
}
