/*
 * Lets callers start reward flights from the home root without knowing which component runs them.
 * Item and reward flights are forwarded to the collection bar on the main page, while the
 * way-point flight goes to the root's own flights object.
 */
namespace LiveOps.UI;

// Flights around the collection bar.
public sealed partial class HomeUIRoot
{
    /// <inheritdoc cref="CollectionTweenComponent.TweenCollectionItem"/>
    public void SpawnCollectionItem(Sprite? pIcon, UiRect pTo, Action? pOnFinished, Func<bool>? endCondition = null) =>
        PageMain.CollectionItemBar.Flights.TweenCollectionItem(pIcon, pTo, pOnFinished, endCondition);

    /// <inheritdoc cref="CollectionTweenComponent.TweenCollectionReward"/>
    public void SpawnCollectionReward(Sprite? pIcon, UiRect pTo, Action? pOnFinished, string displayValue,
        Func<bool>? endCondition = null) =>
        PageMain.CollectionItemBar.Flights.TweenCollectionReward(pIcon, pTo, pOnFinished, displayValue, endCondition);

    /// <inheritdoc cref="TweenFXManager.CloneAndTweenRewardOnWayPoint"/>
    public void SpawnRewardOnWayPoint(SceneObject pOriginal, Transform pMoveFrom, Config.RewardConfig pRw, Action? pOnCompleted)
    {
        // Only this flight also dims the home panel, and it does so right after starting, without
        // waiting for pOnCompleted.
        flights.CloneAndTweenRewardOnWayPoint(pOriginal, pMoveFrom, pRw, pOnCompleted);
        m_panelHome.FadeInAndOutDimmerOverlay();
    }
}
