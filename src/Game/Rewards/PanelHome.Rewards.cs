using LiveOps.Config;

namespace LiveOps.UI;

// Each of these presents rewards that the caller has granted and saved. When a tutorial refuses the popup, they give null.
public sealed partial class PanelHome
{
    public PopupReward? ShowPopupReward(RewardConfig[] pRewards, Action? pOnClaim = null)
    {
        var popup = Open<PopupReward>();
        popup?.Init(pRewards, pOnClaim);
        return popup;
    }

    /// <param name="pRewards">What the chest holds.</param>
    /// <param name="type">Its look, and the placement of its video.</param>
    /// <param name="placement">The screen's name in reports; empty for none.</param>
    public PopupRewardChest? ShowPopupRewardGift(RewardConfig[] pRewards, ChestType type = ChestType.DefaultGift, string placement = "") =>
        ShowChest<PopupRewardChest>(pRewards, type, placement);

    public PopupRewardFlyIn? ShowPopupRewardFlyIn(RewardConfig[] pRewards, Transform?[]? pFrom, string pTitle)
    {
        var popup = Open<PopupRewardFlyIn>();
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
    public T? ShowChest<T>(RewardConfig[] rewards, ChestType type, string placement) where T : PopupRewardChest
    {
        var popup = Open<T>();
        popup?.Init(rewards, type, placement);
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
