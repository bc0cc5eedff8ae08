using System.Collections;

namespace LiveOps.UI;

/// <summary>
/// Presents a granted reward in the middle of the screen, perhaps offers to double it for a video, and sends it to its counter.
/// The fly-in manager owns it; it is not a panel.
/// </summary>
public sealed partial class PopupTweenReward : Component, INeedsRect
{
    private const float Darkness = .98f, SkipDelay = 2, ReadTime = 1;

    private SceneObject? m_cloned;
    private UiRect m_endPoint = null!;
    private RewardConfig[] m_rewards = [];
    private Action? m_onCompleted;
    private Routine? m_run;
    private string m_adPlacement = "";
    private bool m_canX2;
    private bool m_closing;
    private bool m_doubledReward;

    /// <summary>Whether a video has paid for the reward that is shown, or was shown last.</summary>
    public bool WasDoubled => m_doubledReward;

    /// <param name="pRewardCfg">The granted row.</param>
    /// <param name="pOriginal">Its picture on the screen, with all others; a copy of it flies.</param>
    /// <param name="pEndTarget">Where the copy lands.</param>
    /// <param name="pOnCompleted">Called when it has landed.</param>
    /// <param name="pCanX2">Whether a video may double the reward.</param>
    /// <param name="pAdPlacement">That video's placement.</param>
    /// <param name="pOthers">Rows that were granted together with it. The video doubles them too.</param>
    public void Init(RewardConfig pRewardCfg, SceneObject pOriginal, UiRect pEndTarget, Action? pOnCompleted,
        bool pCanX2, string pAdPlacement, params RewardConfig[] pOthers)
    {
        m_run?.Stop(); // completes a reward that is still shown
        m_rewards = [pRewardCfg, .. pOthers];
        m_endPoint = pEndTarget;
        m_onCompleted = pOnCompleted;
        m_canX2 = pCanX2;
        m_adPlacement = pAdPlacement;
        m_closing = false;
        m_doubledReward = false;
        m_cloned = pOriginal.CopyInPlace(m_pictureLayer);
        this.SetActive(true);
        HideControls();
        m_txtCongrats.SetActive(true);
        m_run = StartRoutine(IEUpdate(m_cloned.Transform));
    }

    public void BtnClose_Pressed() => m_closing = true;

    public void BtnX2Reward_Pressed()
    {
        var rewards = m_rewards;
        AdsManager.ShowRewardVideo(() => GrantBonus(rewards), m_adPlacement);
    }

    public static void ReachTarget(Transform pTarget) => TweenFXManager.Punch(pTarget);

    protected override void OnCreated()
    {
        m_btnClose.Clicked += BtnClose_Pressed;
        m_btnSkipX2.Clicked += BtnClose_Pressed;
        m_btnX2Reward.Clicked += BtnX2Reward_Pressed;
    }

    private IEnumerator IEUpdate(Transform picture)
    {
        try
        {
            yield return IEMoveToShow(picture);
            yield return IEDecide();
            HideControls();
            if (m_doubledReward) yield return Pause.Seconds(ReadTime);
            yield return IEMoveToHide(picture);
            ReachTarget(m_endPoint);
        }
        finally
        {
            Finish();
        }
    }

    private IEnumerator IEDecide()
    {
        m_feast.SetActive(true);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        m_btnClose.SetActive(!m_canX2);
        m_btnX2Reward.SetActive(m_canX2);
        var skipTime = Time.Now + SkipDelay;
        yield return Pause.Until(() => m_closing || Time.Now >= skipTime);
        m_btnSkipX2.SetActive(m_canX2);
        yield return Pause.Until(() => m_closing || DataManager.Transitioned.IsAutoPlayActive);
    }

    /// <summary>Runs also after an error: the caller waits for its completion, and home for this popup.</summary>
    private void Finish()
    {
        if (!this.IsAlive()) return;
        var picture = m_cloned;
        if (m_onCompleted != null) Guard.Run(m_onCompleted, this);
        picture?.Destroy();
        if (m_cloned != picture) return; // the caller shows the next reward already
        m_cloned = null;
        this.SetActive(false);
    }

    private void GrantBonus(RewardConfig[] rewards)
    {
        var isStillShown = rewards == m_rewards;
        if (isStillShown && m_doubledReward) return;
        var data = DataManager.Instance;
        data.Transact(() => data.RewardModel.ClaimRewards(Constant.PLACEMENT_X_REWARD, Constant.PLACEMENT_GROUP_BONUS, rewards));
        if (!isStillShown) return;
        m_closing = true;
        m_doubledReward = true;
        foreach (var (label, reward) in (m_cloned?.GetAllInChildren<Label>() ?? []).Zip(rewards))
            label.Text = new RewardConfig { type = reward.type, id = reward.id, value = reward.value * 2 }.GetRewardStrValue();
    }
}
