namespace LiveOps.UI;

// Each of these presents rewards that the caller has granted and saved. When a tutorial refuses the popup, the rewards fly into
// their counters at once, and the answer is null.
public sealed partial class PanelHome
{
    /// <param name="pRewards">The granted rows.</param>
    /// <param name="pOnClaim">Runs once, when the popup is dismissed, given other rewards or refused.</param>
    /// <param name="pOccasion">What they were won in, if the player cannot know.</param>
    public PopupReward? ShowPopupReward(RewardConfig[] pRewards, Action? pOnClaim = null, string pOccasion = "")
    {
        var popup = OpenFor<PopupReward>(pRewards);
        popup?.Init(pRewards, pOnClaim, pOccasion);
        if (popup == null) pOnClaim?.Invoke();
        return popup;
    }

    /// <param name="pRewards">What the chest holds.</param>
    /// <param name="type">Its look, and the placement of its video.</param>
    /// <param name="placement">The screen's name in reports; empty for none.</param>
    /// <param name="from">Where the rewards fly from when the popup is refused; the middle of the screen by default.</param>
    public PopupRewardChest? ShowPopupRewardGift(
        RewardConfig[] pRewards, ChestType type = ChestType.DefaultGift, string placement = "", Transform? from = null) =>
        ShowChest<PopupRewardChest>(pRewards, type, placement, from);

    public PopupRewardFlyIn? ShowPopupRewardFlyIn(RewardConfig[] pRewards, Transform?[]? pFrom, string pTitle)
    {
        var popup = OpenFor<PopupRewardFlyIn>(pRewards, pFrom?.FirstOrDefault());
        popup?.Init(pRewards, pFrom, pTitle);
        return popup;
    }

    public PopupRewardFlyIn? ShowPopupRewardFlyIn(RewardConfig[] pRewards, Transform? pFrom, string pTitle) =>
        ShowPopupRewardFlyIn(pRewards, pFrom == null ? null : [pFrom], pTitle);

    /// <summary>Closes all panels, and shows a chest for the first place only.</summary>
    public PopupRewardChest? ShowPopupRewardChest(int pRank, ChestType stage, RewardConfig[] pRewards)
    {
        PopAllPanels();
        return pRank == 1 ? ShowPopupRewardGift(pRewards, stage) : null;
    }

    /// <summary>Opens one of the kinds of chest popup.</summary>
    public T? ShowChest<T>(RewardConfig[] rewards, ChestType type, string placement, Transform? from = null) where T : PopupRewardChest
    {
        var popup = OpenFor<T>(rewards, from);
        popup?.Init(rewards, type, placement);
        return popup;
    }

    private T? OpenFor<T>(RewardConfig[] rewards, Transform? from = null) where T : RewardPopupBase
    {
        var popup = Open<T>();
        if (popup == null) TweenRewards(rewards, from ?? Transform);
        return popup;
    }

    /// <summary>Darkens the screen for a second behind a flying reward, then fades. Needs a popup to have been open before.</summary>
    public void FadeInAndOutDimmerOverlay()
    {
        if (!m_dimmerOverlay.IsAlive()) return;
        var dimmer = m_dimmerOverlay.Owner;
        var image = dimmer.Get<Image>()!;
        Tween.KillAll(dimmer);
        dimmer.SetActive(true);
        image.SetAlpha(.9f);
        image.TweenFade(0, 1).SetDelay(1).SetUnscaled().SetTarget(dimmer).OnComplete(ToggleDimmerOverlay);
    }
}
