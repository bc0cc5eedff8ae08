using LiveOps.Config;
using LiveOps.UI;

namespace Runtime.UI;

/// <summary>The mini shop. It opens above whatever the player could not pay for, and closes as soon as he has got something.</summary>
public sealed class PanelShop : AnimatedPanelController
{
    public static SceneObject Build()
    {
        var panel = new PanelShop();
        var list = ShopContent.Build(coinsFirst: true, roomAbove: 330, roomBelow: 60);
        Theme.FullPanel(panel, ShopParts.Ground().With([list, ShopParts.Awning()]), [ShopParts.Title()]);
        panel.btnBack!.Top(150); // the corner belongs to the coin counter
        return panel.Owner;
    }

    /// <summary>Opens the mini shop in the running scene; nothing happens in a scene without popups.</summary>
    public static void Open()
    {
        var root = HomeUIRoot.Instance != null ? typeof(PanelHome) : typeof(MainScreen);
        PanelRoot.PushInternalPanel<PanelShop>(root, PushMode.OnTop, pKeepCurrentAndReplace: true);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        this.PopupRoot()?.ToggleCoinView(true);
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        if (ParentPanel?.TopPanel is not BuyWithCoinPanel) this.PopupRoot()?.ToggleCoinView(false);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    }

    /// <summary>Only the shop closes: the popup below it is still waiting to be paid.</summary>
    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (!IsOnTop) return;
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_coin);
        Back();
    }
}
