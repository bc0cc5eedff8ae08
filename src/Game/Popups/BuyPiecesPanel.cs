/*
 * Lays out an offer of helper pieces and derives its amount and price from the player's segment. A
 * subclass supplies PriceOfOne, sets its product and then calls ShowOffer, which fixes the amount
 * and fills the badge and both buttons. The price goes through CoinCost to the base class, which
 * remembers it for payment.
 */
namespace Runtime.UI;

/// <summary>Sells one or more pieces of a helper. Only segmented players get several, at another price.</summary>
public abstract class BuyPiecesPanel : BuyWithCoinPanel
{
    private const int UsualVideoLevel = 1;

    private protected readonly BoosterPicture _picture = BoosterPicture.Build(named: false);
    private readonly ImageWithTextLabel _amountText = Theme.Badge("", 120);

    protected int _buyAmountMultiplier { get; private set; } = 1;
    protected abstract int PriceOfOne { get; }
    protected override int CoinCost => GetPrice();

    /// <summary>
    /// Only the rate scales the price, not the amount: with 100 for one, a rate of 3 and an amount
    /// of 5, the player pays 300.
    /// </summary>
    public int GetPrice() => PriceOfOne * Math.Max(1, Data.OwnSegment?.booster_price_rate ?? 1);

    protected static SceneObject Build(BuyPiecesPanel popup) => Theme.Popup(popup, "", 900, 900, [
        Ui.Picture("light-pool", 760, 520).Top(90),
        popup._picture.Top(150).Follows(2),
        popup._amountText.Top(150).Shift(180, 0),
        popup.PayRow().Bottom(110).Follows(3),
    ]).WithBear("happy").Owner;

    /// <summary>Shows amount and price. Call it once the product is set.</summary>
    protected void ShowOffer()
    {
        var segment = Data.OwnSegment;
        // A setting of zero or less still counts as one piece.
        _buyAmountMultiplier = Math.Max(1, segment?.booster_purchase_amount ?? 1);
        _amountText.label.Text = $"x{_buyAmountMultiplier}";
        _watchAdsButton.Label!.Text = _buyAmountMultiplier > 1 ? "X1" : LocalizationCommon.Get(LocalizationCommon.Free);
        _watchAdsButton.Owner.SetActive(Data.CurrentLevel >= (segment?.reward_booster_lv ?? UsualVideoLevel));
        ShowPrice();
    }
}
