using System.Collections;
using Analytics;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// A closed chest with rewards that have already been granted. A tap opens it, and a video gives the same rewards once more.
/// </summary>
public partial class PopupRewardChest : RewardPopupBase
{
    private const float LookTime = .25f;

    private bool m_opened;
    private bool m_opening;
    private bool m_watchedAd;
    private float m_autoOpenCountdown;
    private string m_screenPlacement = "";
    private Routine? m_reveal;

    /// <summary>Seconds after which a closed chest opens by itself; 0 for never.</summary>
    public float m_autoOpenAfter { get; set; } = 3;

    protected ChestType m_chestType { get; private set; }

    private static DataManager Data => DataManager.Instance;

    private bool OffersVideo => m_chestType != ChestType.DefaultGift && Data.PlayerData.level >= (Data.OwnSegment?.reward_liveops ?? 1);

    /// <param name="pRewards">The granted rows.</param>
    /// <param name="type">The chest's look. Its name is the placement of the video.</param>
    /// <param name="placement">The screen's name in reports; empty for none.</param>
    public virtual void Init(RewardConfig[] pRewards, ChestType type, string placement)
    {
        m_reveal?.Stop();
        Prepare(pRewards);
        m_chestType = type;
        m_screenPlacement = placement;
        m_watchedAd = false;
        m_opened = false;
        m_opening = false;
        m_autoOpenCountdown = m_autoOpenAfter;
        ShowClosedLayout();
        SequenceChestStart();
        TrackScreen("-1");
    }

    /// <summary>Opens a closed chest, does nothing while it opens, and closes the popup once the rewards are out.</summary>
    public override void Back()
    {
        if (m_opened) base.Back();
        else if (!m_opening) Open();
    }

    public void OnWatchAdsButtonClicked()
    {
        var rewards = m_rewards;
        AdsManager.ShowRewardVideo(() => GrantBonus(rewards), m_chestType.ToString());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_watchAdsButton?.Clicked += OnWatchAdsButtonClicked;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        FadeBackdropIn(1);
    }

    protected override void OnFrame()
    {
        if (m_autoOpenCountdown <= 0 || m_opened || m_opening) return;
        m_autoOpenCountdown -= Time.Delta;
        if (m_autoOpenCountdown <= 0) Back();
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        // The rows may belong to a reward table, so the bonus doubles copies of them.
        HandOver(m_watchedAd ? Array.ConvertAll(m_rewards, static r => new RewardConfig(r.type, r.id, (int)r.value * 2)) : m_rewards);
    }

    /// <summary>The lid is up: the rewards come out. Later calls do nothing.</summary>
    public void OnOpened()
    {
        if (m_opened) return;
        m_opened = true;
        m_opening = false;
        m_reveal = StartRoutine(IESpawnRewards());
    }

    private void Open()
    {
        m_opening = true;
        m_continueGroup.SetActive(false);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chest_opening);
        SequenceChestEnd();
    }

    private IEnumerator IESpawnRewards()
    {
        m_openLight.SetActive(true);
        m_closedLight.SetActive(false);
        TrackScreen("-2");
        yield return IEFanOut();
        yield return Pause.UnscaledSeconds(LookTime);
        m_watchAdsButton?.SetActive(OffersVideo);
        m_txtTapToOpen.Localize(LocalizationCommon.Tap_to_continue);
        m_continueGroup.SetActive(true);
        // Whoever taps to open the chest faster would refuse the video unread.
        if (m_watchAdsButton is { IsActiveAndEnabled: true }) RefuseHastyTaps();
        Lock(false);
        this.AnswerOnAutoPlay(Back, .5f);
    }

    private void GrantBonus(RewardConfig[] rewards)
    {
        var isStillShown = this.IsAlive() && rewards == m_rewards;
        if (isStillShown && m_watchedAd) return;
        Data.Transact(() => Data.DataCollection.reward.ClaimRewards(Constant.PLACEMENT_X_REWARD, Constant.PLACEMENT_GROUP_EVENT, rewards));
        if (!isStillShown) return;
        m_watchedAd = true;
        if (Displayed) Close();
        else HandOver(rewards);
    }

    private void TrackScreen(string step)
    {
        if (!string.IsNullOrEmpty(m_screenPlacement)) Tracker.LogScreen(m_screenPlacement + step);
    }
}
