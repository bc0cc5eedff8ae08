/*
 * Puts the daily gifts' button at home by telling the base class whether a gift is ready and how
 * long the next one takes. Either a new day or a changed reward triggers OnGiftChanged.
 */
using Analytics;
using Vantle.Data.JObject;

namespace LiveOps.UI;

/// <summary>Opens the daily gifts; counts down to midnight once today's gift is claimed.</summary>
public sealed class DailyRewardButton : GiftButton
{
    protected override bool IsGiftReady => m_rewardModel.HasDailyReward();
    protected override float SecondsTillGift => m_sessionModel.secondsTillNextDay;

    public static SceneObject Build() => new DailyRewardButton().Lay(FeatureFace.Build("feature-daily", "side-blue"));

    public override void TrackTutorialStart() => Tracker.LogScreen("Unlock DBonus");

    protected override void BtnShowPopup_Pressed() => HomeUIRoot.PanelHome?.ShowPopupDailyReward(isAutoShow: false);

    protected override void OnCreated()
    {
        // Bound to creation and destruction, not to enabling, so the button still hears of a new
        // day while it is switched off.
        EventDispatcher.AddListener<NewDayStartedEvent>(OnGiftChanged);
        EventDispatcher.AddListener<DailyRewardChangedEvent>(OnGiftChanged);
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<NewDayStartedEvent>(OnGiftChanged);
        EventDispatcher.RemoveListener<DailyRewardChangedEvent>(OnGiftChanged);
    }
}
