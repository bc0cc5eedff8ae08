/*
 * Sells the selected booster in a running level, for coins or for a watched video, with a special
 * offer shown below while the store has it available. SetBoosterType supplies the type that the
 * price, the picture and the reports depend on, so it has to run after Build and before a
 * purchase. Both ways of paying end in Use, which announces the booster and closes the popup.
 */
using LiveOps.UI;

namespace Runtime.UI;

/// <summary>Sells boosters in the middle of a level; one of them gets to work at once.</summary>
public sealed class PopupBooster : BuyPiecesPanel
{
    private IDs.Booster _boosterType;
    private SpecialOfferItem m_boosterOffer = null!;

    protected override int PriceOfOne => Prices.GetBoosterPrice(_boosterType);

    public static SceneObject Build()
    {
        var popup = new PopupBooster { m_boosterOffer = SpecialOfferItem.Build(IDs.Offer.offer_Booster) };
        return Build(popup).With([popup.m_boosterOffer.At(0, -730).Scale(.92f).Follows(4)]);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_boosterOffer.SetActive(Data.Store.IsOfferAvailable(m_boosterOffer.OfferData));
        // Claiming the offer only closes the popup: it doesn't pass through Use, so no booster is
        // triggered.
        m_boosterOffer.onClaimed = Close;
    }

    /// <summary>Sets what is sold. Call it right after opening the popup.</summary>
    public void SetBoosterType(IDs.Booster type)
    {
        // Set before ShowOffer, because PriceOfOne reads this field.
        _boosterType = type;
        this.LocalizeTitle(_picture.Show(type));
        ShowOffer();
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        if (!TryPay(Constant.PLACEMENT_GROUP_INGAME, $"{Constant.PLACEMENT_BOOSTER}_{_boosterType}")) return;
        Data.AddBooster(_boosterType, _buyAmountMultiplier,
            placement: Constant.PLACEMENT_COIN, placementBoosterGroup: Constant.PLACEMENT_GROUP_INGAME);
        // One of the bought boosters is spent at once. With a multiplier of 3, three are added,
        // one is deducted and two stay in stock.
        Data.DeductBoosters(_boosterType, 1, Constant.PLACEMENT_INGAME, Constant.PLACEMENT_GROUP_INGAME);
        Use();
    }

    protected override void OnWatchAdButtonClicked() => AdsManager.ShowRewardVideo(() =>
    {
        GameDirector.Instance.Reports.AdRewarded($"{_boosterType}");
        // The gain and the spending are reported as a pair, +1 and -1, so the reported changes add
        // up to zero.
        Data.TrackBoosterChange(_boosterType, 1, Constant.PLACEMENT_ADS, Constant.PLACEMENT_GROUP_INGAME);
        Data.TrackBoosterChange(_boosterType, -1, Constant.PLACEMENT_ADS, Constant.PLACEMENT_GROUP_INGAME);
        Use();
    }, $"{_boosterType}");

    private void Use()
    {
        GameDirector.EventDispatcher.BoosterTriggered?.Invoke(_boosterType);
        Close();
    }
}
