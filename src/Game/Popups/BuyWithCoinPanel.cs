namespace Runtime.UI;

/// <summary>Sells one thing for coins, or for a video.</summary>
public abstract class BuyWithCoinPanel : AnimatedPanelController
{
    protected readonly SimpleTextButton _buyWithCoinButton = Theme.Button("", width: 376, height: 146, behind: "icon-coin").Named("Buy");
    protected readonly SimpleTextButton _watchAdsButton = Theme.Button("", ButtonColor.Amber, 376, 146, before: "icon-video")
        .Named("Video").Localize(LocalizationCommon.Free);
    private int m_shownPrice;

    protected static DataManager Data => DataManager.Instance;
    protected static MonetConfig Prices => Data.RemoteConfig.coin_in_out_config.value;
    protected abstract int CoinCost { get; }

    protected abstract void OnBuyWithCoinButtonClicked();
    protected abstract void OnWatchAdButtonClicked();

    /// <summary>Both buttons side by side.</summary>
    protected SceneObject PayRow() => Ui.Row("Pay", 20).With([_buyWithCoinButton, _watchAdsButton]);

    protected override void OnCreated()
    {
        base.OnCreated();
        _buyWithCoinButton.Clicked += OnBuyWithCoinButtonClicked;
        _watchAdsButton.Clicked += OnWatchAdButtonClicked;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        ShowPrice();
        (Data.UserSegmentConfig.is_reward_coin_button_on_right_side ? _buyWithCoinButton : _watchAdsButton).Owner.SetAsLastSibling();
        this.PopupRoot()?.ToggleCoinView(true);
    }

    /// <summary>The player pays what the button shows, also when prices change while the popup is open.</summary>
    protected void ShowPrice()
    {
        m_shownPrice = CoinCost;
        _buyWithCoinButton.Label!.Text = $"{m_shownPrice}";
    }

    /// <summary>
    /// Takes the shown price from the player's coins. When they are too few, it opens the shop and returns false. A popup that has been
    /// left takes none.
    /// </summary>
    protected bool TryPay(string group, string placement)
    {
        if (!Displayed || !Data.IsEnoughCoins(m_shownPrice)) return false;
        Data.DeductCoins(m_shownPrice, group, placement);
        return true;
    }

    protected override void BeforeHiding()
    {
        base.BeforeHiding();
        this.PopupRoot()?.ToggleCoinView(false);
    }
}
