/*
 * Drives one row of the ladder. Init binds it to a rung and finds the panel, and Refresh redraws
 * it for a level by asking the panel what is claimed or claimable. Clicks go to the panel too,
 * which decides on claims and previews, while the row only plays the result. Init must run before
 * Refresh or any click, as both use the panel.
 */
namespace LiveOps.UI;

/// <summary>A rung in the battle pass's panel: the free cell, the step with its number, and the paid cell with its lock.</summary>
public sealed partial class BattlePassLevelView : Component, INeedsRect
{
    /// <summary>
    /// An empty rung, so Level can be read before Init and gives 0.
    /// </summary>
    private BattlePassLevelConfig m_config = new();
    private PanelBattlePass m_panelBattlePass = null!;

    public int Level => m_config.level;
    public RewardIcon FreeReward => FreeCell.Reward;
    public RewardIcon PremiumReward => PremiumCell.Reward;

    protected override void OnCreated()
    {
        FreeCell.ClaimButton.Clicked += ClaimFree;
        PremiumCell.ClaimButton.Clicked += ClaimPremium;
        FreeCell.PreviewButton.Clicked += PreviewFree;
        PremiumCell.PreviewButton.Clicked += PreviewPremium;
    }

    /// <param name="levelCfg">The rung.</param>
    /// <param name="bpLevel">The level that the row is drawn against.</param>
    public void Init(BattlePassLevelConfig levelCfg, int bpLevel)
    {
        m_config = levelCfg;
        // Searched among the parents, so the row must already hang inside the panel.
        m_panelBattlePass = Owner.GetInParents<PanelBattlePass>()!;
        // Numbers start at 0: the first rung, open from the start, has level 1 and shows 0.
        m_txtLevel.Text = $"{Level - 1}";
        FreeCell.Init(levelCfg.GetFreeRewards());
        PremiumCell.Init(levelCfg.GetPremiumRewards());
        // Must follow PremiumCell.Init, which would otherwise bring the plain reward back over the
        // perks.
        if (Level == 1) ShowFirstPremiumReward();
        Refresh(bpLevel);
    }

    public void Refresh(int bpLevel)
    {
        var panel = m_panelBattlePass;
        m_premiumLock.SetActive(panel.ShowsLocks && !panel.IsClaimPremium(m_config));
        currMilestoneIcon.SetActive(bpLevel == Level);
        // At level 5, rows 1 to 5 are completed with white numbers, row 5 also has the current
        // mark, and row 6 still waits.
        m_levelCompleted.SetActive(bpLevel >= Level);
        m_txtLevel.Color = bpLevel >= Level ? Color.White : s_waitingNumber;
        FreeCell.Show(panel.IsClaimFree(m_config), panel.CanClaimFree(m_config));
        PremiumCell.Show(panel.IsClaimPremium(m_config), panel.CanClaimPremium(m_config));
    }

    /// <summary>The step pops as the gold reaches it.</summary>
    public void PlayReached()
    {
        // Stops an earlier pop, so that two tweens do not pull at the same scale.
        Tween.KillAll(m_step);
        m_step.Scale(1.3f).Transform.TweenScale(1, .3f).SetEase(Ease.OutQuad);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_tap_item);
    }

    /// <summary>False when the row shows no lock.</summary>
    public bool BurstLock()
    {
        if (!m_premiumLock.ActiveSelf) return false;
        m_premiumLock.SetActive(false);
        m_lockSparks.SetActive(true);
        PremiumCell.Transform.TweenPunchScale(new(.08f), .3f, vibrations: 4);
        return true;
    }

    protected override void OnDisabled() => m_lockSparks.Owner.SetActive(false); // home itself may be ending

    private void ClaimFree()
    {
        // The claimed look plays only if the panel grants the claim; on false the cell stays as it
        // was.
        if (m_panelBattlePass.ClaimFreeReward(m_config, this)) FreeCell.PlayClaimed();
    }

    private void ClaimPremium()
    {
        if (m_panelBattlePass.ClaimPremiumReward(m_config, this)) PremiumCell.PlayClaimed();
    }

    private void PreviewFree() => m_panelBattlePass.PreviewRewards(m_config, isPremium: false, FreeCell.Rect);

    private void PreviewPremium()
    {
        // The first paid cell shows the perks of the pass, so until it is bought a tap opens the
        // sale and not a reward preview.
        if (Level == 1 && !m_panelBattlePass.IsPremiumUnlocked()) m_panelBattlePass.ShowPopupBattlePassSale();
        else m_panelBattlePass.PreviewRewards(m_config, isPremium: true, PremiumCell.Rect);
    }
}
