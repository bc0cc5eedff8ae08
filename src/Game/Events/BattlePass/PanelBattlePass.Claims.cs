/*
 * Answers what the panel's cells may claim, carries claims out, and matches the bank and purchase
 * controls to the saved model. A claim goes to the model first; only when that returns rewards are
 * they shown and then tracked. The bank follows a similar path through ClaimBonusBank, which
 * refreshes its controls afterwards.
 */
using Analytics;

namespace LiveOps.UI;

// Claiming cells and the bank. A rung can be claimed once the gold on the track has reached it.
public sealed partial class PanelBattlePass
{
    public bool IsPremiumUnlocked() => Model.IsPremiumUnlocked;
    public bool IsClaimFree(BattlePassLevelConfig row) => Model.data.claimedFreeLevels.Contains(row.level);
    public bool IsClaimPremium(BattlePassLevelConfig row) => Model.data.claimedPremiumLevels.Contains(row.level);
    /// <summary>
    /// Both conditions must hold: while the bar still shows level 4, row 5 stays closed even if the
    /// model would already pay it.
    /// </summary>
    public bool CanClaimFree(BattlePassLevelConfig row) => m_progressBarDisplayedLevel >= row.level && Model.CanClaimFree(row.level);
    public bool CanClaimPremium(BattlePassLevelConfig row) => m_progressBarDisplayedLevel >= row.level && Model.CanClaimPremium(row.level);

    /// <summary>False when the model refuses.</summary>
    public bool ClaimFreeReward(BattlePassLevelConfig row, BattlePassLevelView view) => Claim(row, premium: false, view.FreeReward);

    /// <inheritdoc cref="ClaimFreeReward"/>
    public bool ClaimPremiumReward(BattlePassLevelConfig row, BattlePassLevelView view) => Claim(row, premium: true, view.PremiumReward);

    /// <summary>
    /// Reads the configured rewards of the row and claims nothing.
    /// </summary>
    public void PreviewRewards(BattlePassLevelConfig row, bool isPremium, UiRect target) =>
        MessagesManager.Instance.ShowRewardsInfoBox(isPremium ? row.GetPremiumRewards() : row.GetFreeRewards(), target, upOrDown: true);

    public void UpdateBonusBankUI()
    {
        var data = Model.data;
        m_bonusBankFree.SetActive(!data.premiumUnlocked);
        // Needs both flags, because premiumUnlocked stays set after the bank is claimed and the
        // claimed picture then takes over.
        m_bonusBankPremium.SetActive(data.premiumUnlocked && !data.bonusClaimed);
        m_bonusBankClaimed.SetActive(data.bonusClaimed);
        m_txtBankFilling.SetActive(!Model.IsBonusBankFull());
        m_txtBankFull.SetActive(Model.IsBonusBankFull());
        m_btnOpenBonusBank.SetEnable(Model.CanClaimBonusBank());
        m_bonusBankProgressBar.Max = BattlePassModel.BankCapacity;
        m_bonusBankProgressBar.Value = data.bonusBankValue;
        m_bonusBankProgressBar.SetActive(!data.bonusClaimed);
    }

    private void UpdatePurchaseUI()
    {
        m_btnActive.SetActive(!IsPremiumUnlocked());
        m_activated.SetActive(IsPremiumUnlocked());
        // The bank depends on premiumUnlocked too, so a purchase has to refresh it along with the
        // button.
        UpdateBonusBankUI();
    }

    private bool Claim(BattlePassLevelConfig row, bool premium, RewardIcon icon)
    {
        // Null and an empty array both count as a refusal, so nothing is shown or tracked for
        // them.
        if (Model.ClaimLevel(row.level, premium) is not { Length: > 0 } rewards) return false;
        if (rewards.Length > 1)
        {
            // Several rewards need the popup, since the cell has just one icon to float up.
            HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
        }
        else
        {
            icon.Init(rewards[0]); // a random booster has been drawn by now
            TweenFXManager.Instance?.CloneAndTweenItemFloatUp(icon.Owner, icon.Transform, rewards);
        }

        // Runs after the claim has succeeded, so refused attempts are not reported.
        Guard.Run(() => Tracker.LogEventLiveOpsRewards(rewards, BattlePassModel.EventName, premium ? "premium" : "free", $"{row.level}",
            attemptNumber: 0, Model.GetDuration(), Model.GetDurationProgress()), this);
        return true;
    }

    private void ClaimBonusBank()
    {
        // The popup opens only for a positive amount; for 0 coins the controls are refreshed and
        // nothing else happens.
        if (Model.ClaimBonusBank() is > 0 and var coins) HomeUIRoot.PanelHome?.Open<PopupBattleBonusBankReward>()?.Init(coins);
        UpdateBonusBankUI();
    }
}
