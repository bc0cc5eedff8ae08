using Runtime.UI;

namespace LiveOps.UI;

/// <summary>A full-screen popup that covers the coin counter, which the popup below may have lifted over its close button.</summary>
public abstract class CoinCoveringPanel : AnimatedPanelController
{
    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        this.PopupRoot()?.ToggleCoinView(false);
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        if (ParentPanel?.TopPanel is BuyWithCoinPanel) this.PopupRoot()?.ToggleCoinView(true);
    }
}
