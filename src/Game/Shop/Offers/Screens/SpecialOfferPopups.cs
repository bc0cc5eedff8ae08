using static LiveOps.IDs.Offer;

namespace LiveOps.UI;

/// <summary>Shows special offers at home: by themselves at most once a day each, and whenever their button is tapped.</summary>
public sealed class SpecialOfferPopups(PanelHome home)
{
    /// <summary>The offers that the home screen activates once the player has seen an interstitial.</summary>
    private static readonly IDs.Offer[] s_noAdsOffers = [offer_NoAds, offer_NoAds_Sale, offer_NoAdsBundle, offer_NoAdsBundle_Sale];

    /// <summary>When several are due, the last one comes first.</summary>
    private readonly SpecialOfferSet[] m_specialOfferSets =
    [
        new(offer_KeepUp_Sale_2), new(offer_KeepUp_2), new(offer_KeepUp_Sale), new(offer_KeepUp), new(offer_Seasonal),
        new(offer_NoAdsBundle_Sale), new(offer_NoAdsBundle), new(offer_NoAds_Sale), new(offer_NoAds),
        new(offer_Booster), new(offer_Weekend), new(offer_Beginner_2), new(offer_Beginner),
    ];

    private static StoreModel StoreModel => PanelHome.SaveDataCollection.store;
    private static bool HasSeenInterstitial => AdsManager.countInterstitialAdsShownInSession > 0;

    public static bool IsNoAdsOffer(IDs.Offer offerId) => OfferTemplates.GetShopItem(offerId)?.RemovesAds() == true;

    /// <summary>Queues the popups of the offers that are on sale and were not shown today.</summary>
    public async Task ShowPopupSpecialOffers()
    {
        for (var i = m_specialOfferSets.Length - 1; i >= 0; i--)
        {
            var set = m_specialOfferSets[i];
            if (!IsNoAdsOffer(set.id) || MayOfferNoAds()) await ShowByItself(set);
        }
        DataManager.Transitioned.ResetWhenShowIAPPopups();

        static bool MayOfferNoAds() => HasSeenInterstitial && (DataManager.Instance.OwnSegment?.show_popup_remove_ads ?? true);
    }

    /// <summary>Opens an offer's popup at once. Null when it is still loading or a tutorial refuses it.</summary>
    public Task<PopupSpecialOfferBase?> ShowPopupSpecialOffer(IDs.Offer offerId) => ShowPopupSpecialOffer(
        FindOfferSet(offerId)?.popup ?? throw new KeyNotFoundException($"{offerId} is not among the {nameof(SpecialOfferPopups)}"));

    /// <inheritdoc cref="ShowPopupSpecialOffer(IDs.Offer)"/>
    public async Task<T?> ShowPopupSpecialOffer<T>(AssetBundleWrap<T> popup) where T : PanelController
    {
        if (popup.IsLoading) return null;
        popup.parent = home.Owner;
        return home.PushPanelToTop(await popup.InstantiateAsync(defaultActive: false, home.Owner.DestroyToken));
    }

    public void Start()
    {
        foreach (var set in m_specialOfferSets) set.popup.parent = home.Owner;
        EventDispatcher.AddListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdated);
        StoreModel.AutoActiveOffers();
        if (!HasSeenInterstitial) return;
        foreach (var offer in s_noAdsOffers) StoreModel.ActiveOffer(offer);
    }

    public void Stop() => EventDispatcher.RemoveListener<SpecialOfferUpdatedEvent>(OnSpecialOfferUpdated);

    /// <summary>Ends when the offers are queued, so that they come before the other start popups.</summary>
    public async Task QueueSpecialOffers()
    {
        try { await ShowPopupSpecialOffers(); }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Exception(error, home.ToString());
        }
    }

    /// <summary>An offer that starts shows at once, or after what is open or flying.</summary>
    private void OnSpecialOfferUpdated(SpecialOfferUpdatedEvent e)
    {
        if (e.offer == null || (IsNoAdsOffer(e.offer.id) && !HasSeenInterstitial) || DataManager.Transitioned.IsAutoPlayActive) return;
        if (FindOfferSet(e.offer.id) is { } set) ShowByItself(set).Forget(home.ToString());
    }

    private async Task ShowByItself(SpecialOfferSet set)
    {
        if (!IsDue(set)) return;
        try
        {
            await set.popup.LoadAsync(null, home.Owner.DestroyToken);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"[SpecialOffer] Failed to load the popup of {set.id}: {error.Message}");
            return;
        }

        if (!IsDue(set)) return;
        var popup = set.popup.Instantiate(defaultActive: false);
        if (!popup.TodayShowed) home.Turns.Show(popup);
    }

    private bool IsDue(SpecialOfferSet set) =>
        set.popup.instance == null && StoreModel.IsSpecialPopupAvailable(StoreModel.GetOffer(set.id));

    private SpecialOfferSet? FindOfferSet(IDs.Offer offerId) => Array.Find(m_specialOfferSets, set => set.id == offerId);
}

/// <summary>An offer together with its popup, which is loaded when it is first needed.</summary>
public sealed class SpecialOfferSet(IDs.Offer id)
{
    public IDs.Offer id { get; } = id;
    public AssetBundleWrap<PopupSpecialOfferBase> popup { get; } = new(OfferTemplates.PopupKey(id));
}
