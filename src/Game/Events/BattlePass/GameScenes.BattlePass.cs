/*
 * Registers the battle pass's button, card, panel, popups and shared assets under their type
 * names, which is how BattlePassOfferContinueWith and BattlePassScreens ask for them. Each entry
 * hands over a builder, not a finished object, so a renamed type stays in step through nameof.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineBattlePass()
    {
        Assets.Register(nameof(BattlePassButton), BattlePassButton.Build);
        Assets.Register(nameof(BattlePassOffer), BattlePassOffer.Build);
        Assets.Register(nameof(PanelBattlePass), PanelBattlePass.Build);
        Assets.Register(nameof(PopupBattlePassStart), PopupBattlePassStart.Build);
        Assets.Register(nameof(PopupBattlePassEnd), PopupBattlePassEnd.Build);
        Assets.Register(nameof(PopupBattlePassSale), PopupBattlePassSale.Build);
        Assets.Register(nameof(PopupBattlePassActivate), PopupBattlePassActivate.Build);
        Assets.Register(nameof(BattlePassAssets), static () => new BattlePassAssets());
    }
}
