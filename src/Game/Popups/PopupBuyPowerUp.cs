using LiveOps.UI;

namespace Runtime.UI;

/// <summary>Sells hammers and wands before a level.</summary>
public sealed class PopupBuyPowerUp : BuyPiecesPanel
{
    private IDs.PowerUp _type;

    protected override int PriceOfOne => Prices.GetPowerUpPrice(_type);

    public static SceneObject Build() => Build(new PopupBuyPowerUp());

    /// <summary>Opens above the popup that asks for power-ups. They are sold at home only: elsewhere nothing opens.</summary>
    public static void Open(IDs.PowerUp type) => HomeUIRoot.PanelHome?.Open<PopupBuyPowerUp>()?.Sell(type);

    private void Sell(IDs.PowerUp type)
    {
        _type = type;
        this.LocalizeTitle(_picture.Show(type));
        ShowOffer();
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        if (!TryPay(Constant.PLACEMENT_GROUP_HOME, $"{_type}")) return;
        Take(_buyAmountMultiplier, Constant.PLACEMENT_COIN);
    }

    protected override void OnWatchAdButtonClicked() => AdsManager.ShowRewardVideo(() => Take(1, Constant.PLACEMENT_ADS), $"{_type}");

    private void Take(int amount, string placement)
    {
        Data.PlayerModel.AddPowerUp(_type, amount, pPlacement: placement, pGroupPlacement: Constant.PLACEMENT_GROUP_HOME);
        Close();
    }
}
