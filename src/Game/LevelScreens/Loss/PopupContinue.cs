using LiveOps.UI;
using static LiveOps.IDs.Offer;

namespace Runtime.UI;

/// <summary>
/// Offers to go on with a lost level: for coins, for a video, and the first time for nothing. Nothing but its buttons closes it.
/// </summary>
public sealed partial class PopupContinue : BuyWithCoinPanel
{
    private ContinueType m_continueType;
    private bool _isShowLoseWarning;
    private KeepUpOfferItem[] m_offerItems = [];
    private readonly BattlePassOfferContinueWith m_passOffer = BattlePassOfferContinueWith.Build();
    private SceneObject m_offerContainer = null!;

    protected override int CoinCost => Prices.revivePrice;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnFree.Clicked += OnFreeButtonClicked;
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Lock(true);
        RefuseHastyTaps(); // it comes while the player taps food
        var free = Data.RemoteConfig.balancing_config.value.isFirstReviveFree && Data.PlayerData.reviveCount == 0;
        m_btnFree.Owner.SetActive(free);
        m_buyGroup.SetActive(!free);
        _watchAdsButton.Owner.SetActive(Data.CurrentLevel >= (Data.OwnSegment?.reward_revive_lv ?? 1));
        m_continueType = GameDirector.Instance.CurrentLevelContinueType;
        _isShowLoseWarning = false;
        var promised = GameDirector.Instance.PromisedContinueType;
        ShowContent(promised);
        ShowOffers(promised);
        m_warnings.Clear();
        this.AnswerOnAutoPlay(ContinueOnAutoPlay);
    }

    private void ShowContent(ContinueType type)
    {
        foreach (var content in _contentGroup) content.gameObject.SetActive(content.type == type);
    }

    private void OnFreeButtonClicked() => Continue(ContinueSource.free);
    private void ContinueOnAutoPlay() => Continue(ContinueSource.autoplay);

    protected override void OnBuyWithCoinButtonClicked()
    {
        if (!TryPay(Constant.PLACEMENT_GROUP_INGAME, Constant.PLACEMENT_CONTINUE)) return;
        Continue(ContinueSource.coin);
    }

    protected override void OnWatchAdButtonClicked()
    {
        var placement = Constant.GetContinuePlacement(m_continueType);
        AdsManager.ShowRewardVideo(() =>
        {
            GameDirector.Instance.Reports.AdRewarded(placement);
            Continue(ContinueSource.ads);
        }, placement);
    }

    private void Continue(ContinueSource source)
    {
        if (!IsLocked) return; // it has been left already
        Lock(false);
        Close();
        GameDirector.Instance.SetContinueSource(source);
        GameDirector.EventDispatcher.GameActionProceeded?.Invoke(GameActionType.LevelContinued);
    }

    /// <summary>The player declines: warnings first, here or in a popup of their own. Then the level is lost.</summary>
    protected override void BtnBack_Pressed()
    {
        if (Data.RemoteConfig.more_offers_enabled >= 2)
        {
            var step = _isShowLoseWarning ? OnShowNextWarning() : ShowLoseWarning();
            step.Forget(ToString());
            return;
        }
        Lock(false);
        MainScreen.Replace<PopupLoseWarning>()?.Init(LocalizationCommon.Are_you_sure, ShowLosePopup,
            static () => MainScreen.Replace<PopupContinue>());
    }

    /// <summary>Shows the first warning that applies in place of the content. Without one, the level is lost at once.</summary>
    private Task ShowLoseWarning()
    {
        _isShowLoseWarning = true;
        foreach (var content in _contentGroup) content.gameObject.SetActive(false);
        return OnShowNextWarning();
    }

    private Task OnShowNextWarning() => m_warnings.Advance(ShowLosePopup);

    private void ShowLosePopup()
    {
        Lock(false);
        MainScreen.Replace<PopupLevelFailed>();
    }

    // The keep-up offers under the popup: who buys one also goes on with the level.

    protected override void AfterHiding()
    {
        base.AfterHiding();
        foreach (var item in m_offerItems) item.onClaimed -= OnContinueThroughIAP;
    }

    private SceneObject BuildOffers()
    {
        IDs.Offer[] offers = [offer_KeepUp, offer_KeepUp_Sale, offer_KeepUp_2, offer_KeepUp_Sale_2];
        m_offerItems = [.. offers.Select(KeepUpOfferItem.Build)];
        // The sheet has one of them on sale at a time, so they share their place.
        return m_offerContainer = Ui.Box("Offers", ShopParts.LineWidth, ShopItemBundle.Height).At(0, -815).Scale(.92f).Follows(4)
            .With([.. m_offerItems.Select(static item => (UiPart)item), m_passOffer]);
    }

    private void ShowOffers(ContinueType type)
    {
        var mayOffer = Data.OwnSegment?.show_popup_keep_up_offer ?? true;
        var icon = _contentGroup.First(content => content.type == type).imgIcon.Sprite;
        foreach (var item in m_offerItems)
        {
            item.imgContinueIcon.Sprite = icon;
            item.onClaimed = OnContinueThroughIAP;
            item.SetActive(mayOffer && item.IsAvailable());
        }

        // The battle pass takes the place when no keep-up offer does, except on its last day.
        var hasKeepUp = m_offerItems.Any(static item => item.Owner.ActiveSelf);
        m_passOffer.onPurchased = OnContinueThroughIAP;
        m_passOffer.SetActive(!hasKeepUp && Data.DataCollection.battlePass is { IsOnSale: true, IsLastDay: false });
        m_offerContainer.SetActive(hasKeepUp || m_passOffer.Owner.ActiveSelf);
    }

    private void OnContinueThroughIAP() => Continue(ContinueSource.iap);
}

/// <summary>The object that is shown for one value of an enumeration, and the image that illustrates that value.</summary>
public sealed class EnumTypedSceneObject<T> : ICopiedWithOwner where T : struct, Enum
{
    public required T type;
    public required SceneObject gameObject;
    public required Image imgIcon;
}
