/*
 * Runs the championship's button: a press opens the standings for a player who has joined, or else
 * the start popup. CheckDeliveryChampJoin decides between the one-time join gift and the plain
 * flight of points, and the join effect ends with that same flight.
 */
namespace LiveOps.UI;

/// <summary>The delivery championship on the main page.</summary>
public sealed class DeliveryChampButton : LeagueButton
{
    public const float NOTICE_SHOWN_X = -25;

    public override ILeagueModel Model => Data.DeliveryChampModel;

    public static SceneObject Build() =>
        new DeliveryChampButton().LayWithNotice(FeatureFace.Build("feature-delivery", "side-teal"), new DeliveryChampTweenComponent());

    public override Sprite GetTweenItemIcon() => Art.Get("delivery-point");

    /// <summary>Hands a player who has joined the gift for it, once, and flies new points in.</summary>
    public void CheckDeliveryChampJoin()
    {
        if (!Model.Joined) return;
        // DeliveryChampModel.CreateRound clears this flag, so each new round brings its gift
        // again.
        if (Model.Saved.hasGivenInfLives) PlayPointsTween().Forget(ToString());
        else RunJoinEffect();
    }

    public void RunJoinEffect() => RunEffect(PlayJoinEffect);

    public void TestJoinEffect()
    {
        m_waitingForJoiningVFX = false;
        // Makes the gift count as not yet given, so the effect can be tried again in the same
        // round.
        Model.Saved.hasGivenInfLives = false;
        RunJoinEffect();
    }

    protected override void Open(PanelHome home)
    {
        if (Model.Joined) home.ShowPanelDeliveryChamp(queue: false);
        else home.ShowPopupDeliveryChampStart(queue: false);
    }

    private async Task PlayJoinEffect()
    {
        m_noticeLivesGroup.SetActive(true);
        await SlideNoticeIn(NOTICE_SHOWN_X);
        // Null skips the reward popup, but the notice still slides out and the points still fly.
        var gift = await ClaimGiftOnPress();
        var title = LocalizationLiveOps.Get(LocalizationLiveOps.delivery_cup_started);
        var popup = gift == null ? null : HomeUIRoot.PanelHome?.ShowPopupRewardFlyIn([gift], m_livesIconInNotice.Transform, title);
        m_noticeLivesGroup.SetActive(false);
        await SlideNoticeOut();
        // Points wait until the popup is gone and no other flight is running; a missing popup or
        // manager counts as finished.
        await Frames.Until(() => popup is not { Displayed: true } && TweenFXManager.Instance is not { Processing: true }, Token);
        await PlayPointsTween();
    }
}

/// <summary>Flies new points into the button of the delivery championship.</summary>
public sealed class DeliveryChampTweenComponent : LeagueTweenComponent;
