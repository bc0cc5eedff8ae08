using Analytics;
using Runtime.Manager;
using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>Shows the seven days of the running week of gifts, and lets the player claim today's.</summary>
public sealed partial class PanelDailyReward : ReportedPopup
{
    protected override string ReportName => "DailyRewards";

    private static RewardModel m_rewardModel => DataManager.Instance.RewardModel;
    private static SessionModel m_sessionModel => SaveDataCollection.Instance.session;

    /// <summary>Null when no day can be claimed.</summary>
    private DailyRewardView? Today => Array.Find(m_dailyRewardViews, static view => view.m_state == DailyRewardView.State.Claimable);

    /// <summary>Empty when no day can be claimed.</summary>
    private TutorialStepConfig[] _firstdailyRewardTutorialConfig
    {
        get
        {
            if (Today is not { } today) return [];
            var step = GiftParts.PressStep(today.m_btnClaim, GiftTexts.DailyLesson);
            step.onTutorialStepStartCallback = TrackTutorialStart;
            return [step];
        }
    }

    /// <param name="dailyRewards">The week's rows, in order.</param>
    /// <param name="rewardsClaimed">One flag for each row.</param>
    /// <param name="todayReward">Null when today's gift has been claimed.</param>
    public void Init(List<DailyRewardConfig> dailyRewards, bool[] rewardsClaimed, DailyRewardConfig? todayReward)
    {
        foreach (var (i, view) in m_dailyRewardViews.Index())
        {
            view.SetActive(i < dailyRewards.Count);
            if (i < dailyRewards.Count) view.Init(dailyRewards[i], dailyRewards[i].day == todayReward?.day, rewardsClaimed[i], OnClaim);
        }
    }

    /// <summary>Grants and saves the day's gift, closes the panel and shows the gift. A second claim on one day only closes.</summary>
    public void OnClaim(DailyRewardConfig dailyRewardConfig)
    {
        var rewards = DataManager.Instance.Transact(() => m_rewardModel.ClaimDailyReward(dailyRewardConfig));
        Close();
        if (rewards == null) return;
        var day = dailyRewardConfig.day;
        var popup = HomeUIRoot.PanelHome?.ShowPopupRewardGift(rewards, ChestType.DefaultGift, $"DBonus Reward {day}");
        if (Today?.Wrapping is { } wrapping) popup?.Wrap(wrapping);
        Tracker.LogEventLiveOpsRewards(rewards, ReportName, "_day", $"{day}", 0, 0, 0);
    }

    public void TrackTutorialStart() => Tracker.LogScreen("DBonus Tut");

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<NewDayStartedEvent>(OnNewDay);
        m_txtRefreshIn.CountDownIn(
            static time => LocalizationCommon.Get(LocalizationCommon.Refresh_In_X, time), static () => m_sessionModel.secondsTillNextDay);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<NewDayStartedEvent>(OnNewDay);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        if (m_rewardModel.data.dailyRw.dayClaimed == 0 && _firstdailyRewardTutorialConfig is { Length: > 0 } steps)
            TutorialManager.Instance.StartCanvasTutorial(steps, isPrioritized: true);
    }

    private void OnNewDay(NewDayStartedEvent e)
    {
        var (rows, claimed, today) = m_rewardModel.GetDailyRewards();
        Init(rows, claimed, today);
    }
}
