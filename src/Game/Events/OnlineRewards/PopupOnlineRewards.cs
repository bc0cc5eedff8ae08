using Analytics;
using Runtime.Manager;
using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>Offers the free gift of the hour and today's chain of gifts for videos.</summary>
public sealed partial class PopupOnlineRewards : ReportedPopup
{
    protected override string ReportName => "OnlineRewards";

    private static RewardModel m_rewardModel => DataManager.Instance.RewardModel;
    private static SessionModel m_sessionModel => SaveDataCollection.Instance.session;
    private static RewardData.OnlineReward Saved => m_rewardModel.data.onlineRw;
    private static RewardConfig[] Rows => m_rewardModel.GetOnlineReward(m_sessionModel.Days % Constants.ONLINE_REWARDS_GROUPS_AMOUNT + 1);

    /// <summary>Has the player take the free gift. Its words stand over the button, so the hand comes from below.</summary>
    private TutorialStepConfig[] _firstOnlineRewardTutorialConfig
    {
        get
        {
            var step = GiftParts.PressStep(m_rewardView.btnCollect, GiftTexts.HourlyLesson, lit: m_rewardView.Root);
            step.isHandBelow = true;
            step.onTutorialStepStartCallback = TrackTutorialStart;
            return [step];
        }
    }

    public void Refresh()
    {
        var rows = Rows;
        m_rewardView.Root.SetActive(rows.Length > 0);
        if (rows.Length > 0) m_rewardView.Show(rows[0], Saved.CountdownFree < 1);
        for (var i = 1; i <= m_adRewardViews.Count; i++)
        {
            var view = m_adRewardViews[i - 1];
            view.Root.SetActive(i < rows.Length);
            if (i < rows.Length) view.Show(rows[i], i - (Saved.lastRwIdx + 1), Saved.CountdownAd < 1);
        }
    }

    /// <summary>Claims row 0 at once, and any other row when its video has been watched.</summary>
    public void CollectReward(int index)
    {
        if (index == 0) Claim(index);
        else AdsManager.ShowRewardVideo(() => Claim(index), "online_bonus");
    }

    public void TrackTutorialStart() => Tracker.LogScreen("OBonus Tut");

    public void OnTutorialFinish() => DataManager.Instance.SetUpHasCompletedTutorial(LiveOpsFeature.OnlineRewards);

    protected override void OnCreated()
    {
        base.OnCreated();
        m_rewardView.btnCollect.Clicked += () => CollectReward(0);
        foreach (var (i, view) in m_adRewardViews.Index())
        {
            view.btnCollect.Clicked += () => CollectReward(i + 1);
            view.btnLock.Clicked += static () => MessagesManager.Instance.ShowToast(GiftTexts.EarlierGiftFirst.Get());
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<OnlineRewardChangedEvent>(OnGiftsChanged);
        EventDispatcher.AddListener<NewDayStartedEvent>(OnGiftsChanged);
        m_rewardView.txtCountdown.CountDown(static () => Saved.CountdownFree, static seconds => TimeHelper.FormatHhMmSs(seconds, 2));
        m_txtRefreshCountdown.CountDownIn(static time => GiftTexts.RefreshIn.Get(time), static () => Saved.Countdown);
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<OnlineRewardChangedEvent>(OnGiftsChanged);
        EventDispatcher.RemoveListener<NewDayStartedEvent>(OnGiftsChanged);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        var isTaught = DataManager.Instance.PlayerData.hasDoneTutorials.Contains(LiveOpsFeature.OnlineRewards);
        if (!isTaught && Saved.CountdownFree < 1) TutorialManager.Instance.StartCanvasTutorial(_firstOnlineRewardTutorialConfig, isPrioritized: true);
    }

    private void OnGiftsChanged<T>(T e) => Refresh();

    /// <summary>A watched video pays even when the popup has gone meanwhile.</summary>
    private void Claim(int index)
    {
        var isTaken = index == 0 ? Saved.CountdownFree > 0 : Saved.lastRwIdx >= index;
        if (isTaken || index >= Rows.Length) return;
        var rewards = DataManager.Instance.Transact(() =>
        {
            if (index == 0) OnTutorialFinish();
            return m_rewardModel.ClaimOnlineReward(index);
        });
        Close();
        HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
    }
}
