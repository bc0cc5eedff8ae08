/*
 * Builds and runs a card that sells the battle pass. Build assembles the pictures around a
 * BattlePassOffer component, OnEnabled fills in price, perks and clock, and OnFrame switches the
 * button when the pass goes on or off sale. A press opens the sale popup, and a purchase made
 * there comes back through OnPurchased to whoever has set onPurchased. Whether the pass is on sale
 * is asked of the saved model, not stored in the card.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The battle pass's card in the shop and under popups. Its button opens the sale popup.</summary>
public sealed class BattlePassOffer : ShopOfferBase
{
    /// <summary>Called when the pass was bought through this card.</summary>
    public Action? onPurchased;

    private readonly SimpleTextButton m_btnActive = ShopParts.BuyButton(244, 86).Named("Get pass");
    private readonly AvatarView m_avatar = ContestParts.Avatar(108);
    private readonly Label m_txtLives = BattlePassParts.Heart(96);
    /// <summary>
    /// Set by Build, so an instance made in another way has no clock for ShowTimeLeft to write to.
    /// </summary>
    private Label m_txtClock = null!;

    private static BattlePassModel BattlePassModel => SaveDataCollection.Instance.battlePass;

    public static SceneObject Build()
    {
        var offer = new BattlePassOffer();
        var clock = Theme.Clock(220, 58).Right(272);
        offer.m_txtClock = clock.label;
        var name = Ui.Text("", 46, ContestParts.Ink).Width(420).LocalizeLiveOps(LocalizationLiveOps.battle_pass);
        var promise = Ui.Text("", 36, TextStyle.Label with { WrapsFirst = true }).LocalizeLiveOps(LocalizationLiveOps.bp_sale_reward_1);
        var card = Theme.Card(CardColor.Violet, ShopParts.LineWidth, ShopItemBundle.Height, beamsAt: new(-344, 68)).With([
            ShopParts.Foot(name, clock, offer.m_btnActive.Right(7).Shift(0, -2)),
            ShopParts.Goods("feature-pass", 214).OnCard(172, 70),
            Ui.Picture("well", 658, ShopItemBundle.WellHeight).Top(ShopItemBundle.WellTop).Right(ShopItemBundle.WellRight).Owner.With([
                offer.m_avatar.Left(26),
                offer.m_txtLives.Owner.Parent!.Left(158),
                promise.Size(370, 104).Right(18),
            ]),
        ]);
        return Ui.Box(nameof(BattlePassOffer), ShopParts.LineWidth, ShopItemBundle.Height).With([offer, card]);
    }

    public override bool IsAvailable() => BattlePassModel.IsOnSale;

    protected override void OnCreated() => m_btnActive.Clicked += BtnActive_Pressed;

    protected override void OnEnabled()
    {
        if (!IsAvailable())
        {
            // A card that is enabled while nothing is on sale takes itself away before price and
            // perks are filled in.
            Owner.SetActive(false);
            return;
        }
        if (PopupBattlePassSale.MarketPassCfg is { } row) PriceLabel.On(m_btnActive).Show(row);
        BattlePassParts.ShowPerks(m_avatar, m_txtLives);
        ShowTimeLeft();
    }

    /// <summary>A card that is seen stays when the pass is bought or the season ends, and sells nothing until the next one.</summary>
    protected override void OnFrame()
    {
        // The rest runs only on a frame where the button and the model disagree, for example when
        // the pass has just been bought and the button still shows.
        if (m_btnActive.Owner.ActiveSelf == IsAvailable()) return;
        m_btnActive.SetActive(IsAvailable());
        ShowTimeLeft();
    }

    public void BtnActive_Pressed()
    {
        // A MainScreen above the card shows the popup on its own root; without one the home panel
        // does. If neither exists, showing is null and the press does nothing.
        var showing = Owner.GetInParents<MainScreen>()?.ShowPopupBattlePassSale(addToQueue: false, OnPurchased)
            ?? HomeUIRoot.PanelHome?.ShowPopupBattlePassSale(addToQueue: false, OnPurchased);
        showing?.Forget(ToString());
    }

    private void ShowTimeLeft() => m_txtClock.ShowTimeLeft(static () => BattlePassModel.data.timer.GetSecondsLeft());

    /// <summary>
    /// Reads onPurchased at the moment of purchase, so a handler that is set after the popup has
    /// opened is still called.
    /// </summary>
    private void OnPurchased() => onPurchased?.Invoke();
}
