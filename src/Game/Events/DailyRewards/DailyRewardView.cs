namespace LiveOps.UI;

/// <summary>One day of the daily gifts: wrapped while it waits, pressable on its day, and unwrapped once claimed.</summary>
public partial class DailyRewardView : Component, INeedsRect
{
    public enum State { Waiting, Claimable, Claimed }

    private DailyRewardConfig? m_dailyReward;
    private Action<DailyRewardConfig>? m_onClaim;

    public State m_state { get; private set; }
    /// <summary>Whether a claimed day shows what it held.</summary>
    public bool m_displayRewards { get; set; } = true;

    public virtual void Init(DailyRewardConfig dailyReward, bool available, bool claimed, Action<DailyRewardConfig>? onClaim)
    {
        m_dailyReward = dailyReward;
        m_onClaim = onClaim;
        m_txtName.Localize(LocalizationCommon.Day_X, dailyReward.day);
        m_state = claimed ? State.Claimed : available ? State.Claimable : State.Waiting;
        Refresh();
    }

    public virtual void Refresh()
    {
        var isClaimed = m_state == State.Claimed;
        var isClaimable = m_state == State.Claimable;
        m_rewardBox.SetActive(!isClaimed);
        m_bgWaiting.SetActive(m_state == State.Waiting);
        m_bgClaimable.SetActive(isClaimable);
        m_bgClaimed.SetActive(isClaimed);
        m_btnClaim.Interactable = isClaimable;
        m_claimPlate.SetActive(isClaimable);
        m_wiggle.Enabled = isClaimable;
        m_txtName.Style = isClaimed ? m_fontClaimed : isClaimable ? m_fontClaimable : m_fontWaiting;
        m_txtName.Color = isClaimed ? m_fontColorNormal : m_fontColorHighlight;
        Reveal(isClaimed && m_displayRewards && m_dailyReward != null ? m_dailyReward.GetRewards() : []);
    }

    public void BtnClaim_Pressed()
    {
        if (m_dailyReward != null) m_onClaim?.Invoke(m_dailyReward);
    }

    protected override void OnCreated() => m_btnClaim.Clicked += BtnClaim_Pressed;

    private void Reveal(RewardConfig[] rewards)
    {
        m_singleRewardDisplay.Show(rewards is [var only] ? only : null);
        for (var i = 0; i < m_multipleRewardsDisplay.Length; i++)
            m_multipleRewardsDisplay[i].Show(rewards.Length > 1 ? rewards.ElementAtOrDefault(i) : null);
    }
}

/// <summary>A reward's icon, and the label with its amount that hangs on it.</summary>
public sealed class DisplayUIIconValuePair(float side) : ICopiedWithOwner
{
    /// <summary>For copies of a template.</summary>
    private DisplayUIIconValuePair() : this(1) { }

    public Image imgIcon { get; } = Ui.Icon(side);
    public Label txtValue { get; } = RewardParts.Amount(side);

    /// <summary>Joins icon and label. The result is switched off until a reward is shown.</summary>
    public SceneObject Build() => imgIcon.Owner.Off().With([txtValue]);

    /// <summary>Null hides icon and label.</summary>
    public void Show(RewardConfig? reward)
    {
        imgIcon.SetActive(reward != null);
        if (reward == null) return;
        RewardParts.ShowIcon(imgIcon, reward);
        txtValue.Text = reward.GetRewardStrValue();
    }
}
