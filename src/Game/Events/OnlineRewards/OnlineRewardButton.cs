/*
 * Feeds the gift button with the saved countdown of the free online gift and opens the gifts'
 * popup when it is pressed. It listens for gift changes from its creation to its destruction, so
 * they reach it while it is disabled too.
 */
using Analytics;

namespace LiveOps.UI;

/// <summary>Opens the online gifts; counts down to the next free one.</summary>
public sealed class OnlineRewardButton : GiftButton
{
    /// <summary>
    /// A countdown of 1 still waits; 0 means ready.
    /// </summary>
    protected override bool IsGiftReady => SecondsTillGift < 1;
    protected override float SecondsTillGift => m_rewardModel.data.onlineRw.CountdownFree;

    public static SceneObject Build() => new OnlineRewardButton().Lay(FeatureFace.Build("feature-online", "side-violet"));

    public override void TrackTutorialStart() => Tracker.LogScreen("Unlock OBonus");

    protected override void BtnShowPopup_Pressed() => HomeUIRoot.PanelHome?.Open<PopupOnlineRewards>();

    protected override void OnCreated() => EventDispatcher.AddListener<OnlineRewardChangedEvent>(OnGiftChanged);
    protected override void OnDestroyed() => EventDispatcher.RemoveListener<OnlineRewardChangedEvent>(OnGiftChanged);
}
