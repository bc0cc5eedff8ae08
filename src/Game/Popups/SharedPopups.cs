/*
 * Binds class names to Build methods, which are handed over as delegates and not called here, and
 * then has RewardPopups register its own.
 */
using LiveOps.UI;

namespace Runtime.UI;

/// <summary>Registers the popups that both scenes open.</summary>
public static class SharedPopups
{
    public static void Define()
    {
        Assets.Register(nameof(PopupBuyPowerUp), PopupBuyPowerUp.Build);
        Assets.Register(nameof(PopupBuyLive), PopupBuyLive.Build);
        Assets.Register(nameof(PanelShop), PanelShop.Build);
        Assets.Register(nameof(PopupStartGame), PopupStartGame.Build);
        RewardPopups.Define();
    }
}
