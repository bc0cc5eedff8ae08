using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>Decides which special offers are on sale and for how long, and remembers what the player has bought.</summary>
public sealed partial class StoreModel : JObjectModel<StoreData>, IStoreModel
{
    [Inject] private IPlayerModelInventory m_playerInventory = null!;
    [Inject] private IPlayerModelProgress m_playerProgress = null!;
    [Inject] private ISessionModel m_sessionInfo = null!;
    private float m_elapsedTime;
    private Action? onOffersInitialized;
    private bool offersInitialized;

    public List<int> IapIdsBought => data.iapIdsBought;

    private static RemoteConfigCollection Remote => DataConfigCollection.Instance.remote;
    private static int Now => TimeHelper.GetNowTimestamp(utcTime: false);

    protected override void Init() => EventDispatcher.AddListener<LevelChangedEvent>(OnLevelChanged);

    public override void OnPostLoad(int utcNowTimestamp, int offlineSeconds) => UpdateShopOffers(offlineSeconds);

    public override void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) => UpdateShopOffers(offlineSeconds);

    public override void OnRemoteConfigFetched() => AutoActiveOffers();

    public override void OnUpdate(float deltaTime)
    {
        m_elapsedTime += deltaTime;
        if (m_elapsedTime <= 1) return;
        m_elapsedTime -= 1;
        UpdateShopOffers(1);
    }

    public OfferData? GetOffer(IDs.Offer id)
    {
        foreach (var offer in data.offers)
            if (offer.id == id) return offer;
        return null;
    }

    /// <summary>Whether the offer is on sale. The first check after its end records that end.</summary>
    public bool IsOfferAvailable([NotNullWhen(true)] OfferData? offerData)
    {
        if (offerData == null || Remote.GetOffer(offerData.id) is not { } row) return false;
        var now = Now;
        if (offerData.startAt >= 1)
        {
            if (now < offerData.startAt) return false;
            if (offerData.endAt >= 1 && now >= offerData.endAt)
            {
                RecordEnd(offerData, offerData.endAt);
                return false;
            }
        }

        var level = m_playerProgress.Level;
        if (level < row.LevelUnlock) return false;
        var isOver = Reaches(level - offerData.activatedAtAtLevel, row.levelDuration)
            || Reaches(offerData.totalBuy, row.buyLimit)
            || Reaches(offerData.boughtItemsInSession.Count, row.sessionBuyLimit)
            || SellsWhatPlayerOwns(row);
        if (isOver) RecordEnd(offerData, now);
        return !isOver && offerData.available;
    }

    public bool IsSpecialShopItemAvailable([NotNullWhen(true)] OfferData? offerData) =>
        offerData != null && m_playerProgress.Level >= Remote.GetOffer(offerData.id)?.levelUnlockShopItem && IsOfferAvailable(offerData);

    public bool IsSpecialPopupAvailable([NotNullWhen(true)] OfferData? offerData) =>
        offerData != null && m_playerProgress.Level >= Remote.GetOffer(offerData.id)?.levelUnlockPopup && IsOfferAvailable(offerData);

    public bool IsShopItemAvailable(ShopItemConfig shopItemConfig) =>
        !Reaches(data.GetNumberOfIAPBought(shopItemConfig.id), shopItemConfig.limit);

    /// <summary>Subscribes to every automatic pass. When one has already run, the callback runs at once and the result is true.</summary>
    public bool WaitForOffersInitialized(Action? callback)
    {
        onOffersInitialized += callback;
        if (offersInitialized) callback?.Invoke();
        return offersInitialized;
    }

    public void StopWaitForOffersInitialized(Action? callback) => onOffersInitialized -= callback;

    public void OnOfferPurchased(IDs.Offer offerId, int packId)
    {
        if (GetOffer(offerId) is not { } offer) return;
        offer.totalBuy++;
        offer.boughtItemsInSession.Add(packId);
        DispatchEvent(new SpecialOfferUpdatedEvent());
    }

    /// <summary>For developers: forgets all offers.</summary>
    public void ClearOffers()
    {
        while (data.offers is [.., var last])
        {
            data.offers.RemoveAt(data.offers.Count - 1);
            DispatchEvent(new SpecialOfferUpdatedEvent(last));
        }
        RequestSave();
    }

    private void OnLevelChanged(LevelChangedEvent e) => AutoActiveOffers();

    private void UpdateShopOffers(int pElapsedSeconds)
    {
        var changed = false;
        for (var i = 0; i < data.offers.Count; i++) changed |= UpdateOffer(data.offers[i], pElapsedSeconds);
        if (changed) EventDispatcher.Raise(new SpecialOfferUpdatedEvent());
    }

    /// <summary>True when the offer's window has just closed or its cooldown has just run out.</summary>
    private bool UpdateOffer(OfferData offer, int elapsedSeconds)
    {
        var hasClosed = offer.UpdateTime(elapsedSeconds) && offer.GetEndCountdown() <= 0;
        if (!hasClosed && offer.cooldown < 1) return false;
        if (Remote.GetOffer(offer.id) is not { } row) return false;

        // A window also counts as closed when the clock is set back before its start. No cooldown begins then.
        if (hasClosed && Now >= offer.endAt)
        {
            if (row.cooldown >= 1) offer.cooldown = row.cooldown;
            elapsedSeconds = Now - offer.endAt;
        }
        if (offer.cooldown < 1) return hasClosed;

        offer.cooldown = Math.Max(0, offer.cooldown - elapsedSeconds);
        if (offer.cooldown > 0) return hasClosed;
        if (!row.manualActive) ActiveOffer(row);
        return true;
    }

    private void RecordEnd(OfferData offer, int time)
    {
        if (offer.deactivatedAt != 0) return;
        offer.deactivatedAt = time;
        offer.deactivatedAtDay = m_sessionInfo.Days;
        RequestSave();
    }

    private bool SellsWhatPlayerOwns(OfferConfig row) =>
        m_playerInventory.NoAds && row.group.StartsWith("no_ads", StringComparison.OrdinalIgnoreCase);

    /// <summary>A limit below 1 is never reached.</summary>
    private static bool Reaches(int count, int limit) => limit >= 1 && count >= limit;

    private static void RequestSave() => DataManager.Instance.Save(now: false);
}
