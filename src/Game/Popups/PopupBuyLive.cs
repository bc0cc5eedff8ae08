/*
 * Offers a refill of lives for coins or a video, and closes once the player can go on. Both
 * buttons end in RefillLives, which adds the missing lives and calls OnRefilled. Lives may also
 * arrive from elsewhere while the popup is open: the event handlers count them, and OnFrame calls
 * OnRefilled when NeedsNoMore holds. The counters start anew in BeforeShowing, and the listeners
 * live from OnEnabled to OnDisabled.
 */
using LiveOps.UI;
using Runtime.Utilities;

namespace Runtime.UI;

/// <summary>Fills up the lives, and tells when the next one grows back.</summary>
public class PopupBuyLive : BuyWithCoinPanel
{
    private readonly Label _liveAmountText = Ui.Text("", 130, TextStyle.Counter).Shift(0, 16);
    private readonly Label _timeText = Ui.Text("", 54, TextStyle.Gold).Shift(0, 4);
    private readonly TimeRemainElement _timeRemainElement = new();
    private readonly Label _timeTitle = Ui.Text("", 42, TextStyle.Body).Localize(LocalizationCommon.Next_Life_In);
    private readonly SceneObject m_offersContainer = Ui.Box("Offers", 1, 1).At(0, -785).Scale(.92f);
    [NotCopied] private bool m_hadNone;
    /// <summary>Lives from the shop, the pass or a gift, since this popup opened. One that grew back does not count.</summary>
    [NotCopied] private int m_livesGiven;
    /// <summary>Unlimited lives have come in the same way.</summary>
    [NotCopied] private bool m_hasBecomeUnlimited;
    [NotCopied] private AssetBundleWrap<BattlePassOffer>? m_battlePassOfferAB;

    protected override int CoinCost => Prices.refillLivePrice;
    /// <summary>
    /// Who opened this with no lives is done after any given life; others must be full. With 3 of 5
    /// at opening, a gift of 1 keeps the popup open and a gift of 2 ends it. Lives that merely grew
    /// back do not end it, even when they fill the count.
    /// </summary>
    private bool NeedsNoMore => m_hasBecomeUnlimited || (m_livesGiven > 0 && (m_hadNone || Data.HasFullLives));
    /// <summary>
    /// Gains and expenses are reported under the scene's group, or under the in-game one when the
    /// popup stands on no root.
    /// </summary>
    protected virtual string PlacementGroup => this.PopupRoot()?.PlacementGroup ?? Constant.PLACEMENT_GROUP_INGAME;

    public static SceneObject Build() => Build(new PopupBuyLive());

    /// <summary>
    /// Takes the popup as a parameter so that a subclass can reuse this layout with its own
    /// instance.
    /// </summary>
    protected static SceneObject Build(PopupBuyLive popup)
    {
        popup._timeText.Owner.Add(popup._timeRemainElement);
        var heart = Ui.Picture("icon-heart", 330);
        heart.Owner.With([popup._liveAmountText, new IdlePulse { Strength = .06f }]);
        return Theme.Popup(popup, "", 900, 1080, [
            Ui.Picture("light-pool", 700, 480).Top(90),
            Ui.Box("Prize", 330, 330).With([heart]).Top(140).Follows(2),
            popup._timeTitle.Top(500),
            Ui.Box("Clock", 330, 92).Top(562).With([new Image("pill") { CatchesPointer = false }, popup._timeText]),
            Ui.Text("", 50, TextStyle.Body with { Fill = "#C8402A" }).FillWidth(60).Bottom(272).Localize(NoticeTexts.FillAllLives),
            popup.PayRow().Bottom(110).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Buy_Lives).WithBear("happy").Owner.With([popup.m_offersContainer.Follows(4)]);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        // Must be noted at opening, because the count may have changed by the time NeedsNoMore
        // reads it.
        m_hadNone = Data.PlayerData.live == 0;
        m_livesGiven = 0;
        m_hasBecomeUnlimited = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.AddListener<LivesGrewBackEvent>(OnLivesGrewBack);
        SyncLiveAmount();
        // Not awaited: the popup is usable while the card is still loading.
        LoadBattlePassOffer().Forget(ToString());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        m_battlePassOfferAB?.Unload();
    }

    /// <summary>The pass raises the number of lives, so its card stands under the popup while it is on sale.</summary>
    private async Task LoadBattlePassOffer()
    {
        if (!Data.DataCollection.battlePass.IsOnSale) return;
        // The wrapper is kept when the popup is disabled, so a later opening reuses its instance.
        // It is unloaded only in OnDestroyed.
        m_battlePassOfferAB ??= new(nameof(BattlePassOffer), m_offersContainer);
        // An earlier call is still waiting for the card and will show it, so a second one must not
        // start another load.
        if (m_battlePassOfferAB.IsLoading) return;
        var offer = m_battlePassOfferAB.instance ?? await m_battlePassOfferAB.InstantiateAsync(token: Owner.DestroyToken);
        offer.SetActive(true);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        EventDispatcher.RemoveListener<CurrencyChangedEvent>(OnCurrencyChanged);
        EventDispatcher.RemoveListener<LivesGrewBackEvent>(OnLivesGrewBack);
        _timeRemainElement.Dispose();
    }

    private void OnCurrencyChanged(CurrencyChangedEvent e)
    {
        if (e.currency != IDs.Currency.c_Live) return;
        SyncLiveAmount();
        // Regrown lives are counted here too, and OnLivesGrewBack takes them off again: one
        // regrown life gives +1 and -1, so 0.
        m_livesGiven += e.curValue - e.preValue;
        // A change event for lives with an equal count before and after, while unlimited lives
        // run, is taken as the sign that they have just been granted.
        m_hasBecomeUnlimited |= e.curValue == e.preValue && Data.HasInfLives;
    }

    private void OnLivesGrewBack(LivesGrewBackEvent e) => m_livesGiven -= e.Amount;

    protected override void OnFrame()
    {
        // Waits until nothing covers the popup and no transition runs, so a gift from the shop
        // takes effect after the shop is gone. The condition is tested each frame, so an override
        // of OnRefilled that leaves the popup open and on top is called again.
        if (NeedsNoMore && IsOnTop && !Transiting) OnRefilled();
    }

    private void SyncLiveAmount()
    {
        _liveAmountText.Text = $"{Data.PlayerData.live}";
        _timeTitle.SetActive(!Data.HasFullLives);
        // The old countdown is stopped in either case, before the label gets its fixed text or a
        // new countdown starts.
        _timeRemainElement.Dispose();
        if (Data.HasFullLives) _timeText.Text = LocalizationCommon.Get(LocalizationCommon.Full);
        else _timeRemainElement.SetTimeRemain(Data.PlayerData.liveRegenTime, TimeFormatType.Mmss, relativeToNow: true);
    }

    protected override void OnBuyWithCoinButtonClicked()
    {
        // The check for full lives comes before TryPay, so that a player who needs nothing is not
        // charged.
        if (IsFull() || !TryPay(PlacementGroup, Constant.PLACEMENT_BUY_LIVE_COIN)) return;
        RefillLives(true);
    }

    protected override void OnWatchAdButtonClicked()
    {
        if (!IsFull()) AdsManager.ShowRewardVideo(() => RefillLives(false), "popup_buy_live");
    }

    /// <summary>
    /// Also shows a toast when full, so it suits the answer to a click and not a check made each
    /// frame.
    /// </summary>
    private static bool IsFull()
    {
        if (Data.HasFullLives) MessagesManager.Instance.ShowToast(LocalizationCommon.Live_fulled);
        return Data.HasFullLives;
    }

    /// <summary>The video may end long after the lives have grown back: nothing is added then.</summary>
    private void RefillLives(bool usingCoin)
    {
        MessagesManager.Instance.ShowToast(LocalizationCommon.Lives_refilled);
        // The gap is measured now and not at the click: if 2 of 5 lives were left at the click and
        // 4 are there when the video ends, 1 is added.
        Data.AddLives(Data.PlayerData.MaxLive - Data.PlayerData.live, PlacementGroup, usingCoin
            ? Constant.PLACEMENT_COIN
            : Constant.PLACEMENT_ADS);
        TweenFXManager.Instance?.TweenLive();
        OnRefilled();
    }

    /// <summary>The player has lives enough to go on.</summary>
    protected virtual void OnRefilled() => Close();
}
