namespace Runtime.UI;

/// <summary>
/// Offers to go on with a lost level: for coins, for a video, and the first time for nothing. Nothing but its buttons closes it.
/// </summary>
public sealed partial class PopupContinue : BuyWithCoinPanel
{
    private ContinueType m_continueType;
    private bool _isShowLoseWarning;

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
        var free = Data.RemoteConfig.balancing_config.value.isFirstReviveFree && Data.PlayerData.reviveCount == 0;
        m_btnFree.Owner.SetActive(free);
        m_buyGroup.SetActive(!free);
        _watchAdsButton.Owner.SetActive(Data.CurrentLevel >= (Data.OwnSegment?.reward_revive_lv ?? 1));
        m_continueType = GameDirector.Instance.CurrentLevelContinueType;
        _isShowLoseWarning = false;
        ShowContent(m_continueType);
        ShowOffers();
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
            GameDirector.Instance.ReportAdReward(placement);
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
        if (AdsManager.IsVideoStarting) return;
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
}
