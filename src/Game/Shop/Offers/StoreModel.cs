using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>Decides which special offers are on sale and for how long, and remembers what the player has bought.</summary>
public sealed class StoreModel : JObjectModel<StoreData>, IStoreModel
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

    /// <summary>
    /// True when the offer's window has just opened or closed, or its cooldown has just run out. A window opens once more when a clock that
    /// was set back is right again.
    /// </summary>
    private bool UpdateOffer(OfferData offer, int elapsedSeconds)
    {
        var hasChanged = offer.UpdateTime(elapsedSeconds);
        var hasClosed = hasChanged && offer.GetEndCountdown() <= 0;
        if (!hasClosed && offer.cooldown < 1) return hasChanged;
        if (Remote.GetOffer(offer.id) is not { } row) return false;

        // A window also counts as closed when the clock is set back before its start. No cooldown begins then.
        if (hasClosed && Now >= offer.endAt)
        {
            if (row.cooldown >= 1) offer.cooldown = row.cooldown;
            elapsedSeconds = Now - offer.endAt;
        }
        if (offer.cooldown < 1) return hasChanged;

        offer.cooldown = Math.Max(0, offer.cooldown - elapsedSeconds);
        if (offer.cooldown > 0) return hasChanged;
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

    // When an offer goes on sale.

    /// <summary>Activates every offer that starts by itself and may start now.</summary>
    public void AutoActiveOffers()
    {
        foreach (var offer in data.offers) GiveMissingEnd(offer);
        foreach (var row in Remote.special_offers.value)
            if (!row.manualActive) ActiveOffer(row);
        offersInitialized = true;
        onOffersInitialized?.Invoke();
    }

    /// <summary>
    /// A row that once came without its days has given the offer no end, and the offer would keep others of its group out for good. It gets
    /// the end that the present row would have given it.
    /// </summary>
    private void GiveMissingEnd(OfferData offer)
    {
        if (offer.endAt > 0 || Now < offer.startAt || Remote.GetOffer(offer.id) is not { } row) return;
        offer.endAt = OfferCalendar.GetWindow(row, offer.startAt) is var (_, endAt) ? endAt : offer.startAt;
        if (offer.endAt == 0) return;
        RequestSave();
        DispatchEvent(new SpecialOfferUpdatedEvent());
    }

    /// <summary>Activates the offer when its rules allow it, also one that does not start by itself.</summary>
    public void ActiveOffer(IDs.Offer offerId)
    {
        if (Remote.GetOffer(offerId) is { } row) ActiveOffer(row);
    }

    public void ActiveOffer(OfferConfig offerConfig)
    {
        if (!CanActiveOffer(offerConfig)) return;
        var offer = GetOffer(offerConfig.id);
        if (OfferCalendar.GetWindow(offerConfig, Now) is var (startAt, endAt))
        {
            if (offer == null) data.offers.Add(offer = new() { id = offerConfig.id });
            offer.startAt = startAt;
            offer.endAt = endAt;
            offer.available = true;
            offer.activations++;
            offer.boughtItemsInSession.Clear();
            offer.deactivatedAt = 0;
            offer.deactivatedAtDay = 0;
            offer.activatedAt = Now;
            offer.activatedAtAtLevel = m_playerProgress.Level;
            RequestSave();
        }
        DispatchEvent(new SpecialOfferUpdatedEvent(offer));
    }

    public bool CanActiveOffer(OfferConfig row)
    {
        if (!row.enabled || m_playerProgress.Level < row.LevelUnlock || SellsWhatPlayerOwns(row)) return false;
        if (HasActiveOfferInGroup(row) || !CanActivateAfterNotBuy(row) || !OfferCalendar.Allows(row, Now)) return false;
        return GetOffer(row.id) is not { } offer || CanActivateAgain(offer, row);
    }

    private bool CanActivateAgain(OfferData offer, OfferConfig row)
    {
        if (Reaches(offer.totalBuy, row.buyLimit) || Reaches(offer.activations, row.activationLimit))
        {
            if (offer.deactivatedAt == 0) IsOfferAvailable(offer); // records the end, if it has come
            return false;
        }

        var now = Now;
        if (row.cooldown >= 1 && offer.cooldown > 0) return false;
        if (now < offer.startAt) return true; // started by a clock that was ahead, perhaps by years
        var isRunning = offer.endAt <= 0 || now < offer.endAt;
        return !isRunning && now >= (long)offer.endAt + row.cooldown;
    }

    private bool HasActiveOfferInGroup(OfferConfig row) => row.group.Length > 0
        && data.offers.Exists(other => other.id != row.id && Remote.GetOffer(other.id)?.group == row.group && IsOfferAvailable(other));

    /// <summary>The offers that the row names must have ended unbought on an earlier play day, or never have started.</summary>
    private bool CanActivateAfterNotBuy(OfferConfig row)
    {
        if (row.afterNotBuy.Length == 0) return true;
        var earlier = Array.FindAll(row.afterNotBuy, static id => (int)id >= 1);
        return earlier.Length > 0 && earlier.Select(GetOffer).All(offer => offer == null || HasEndedUnbought(offer));
    }

    private bool HasEndedUnbought(OfferData offer) =>
        offer.totalBuy <= 0 && offer.deactivatedAt != 0 && offer.deactivatedAtDay < m_sessionInfo.Days;
}

/// <summary>What is saved of the shop and its special offers.</summary>
public sealed class StoreData : JObjectData
{
    /// <summary>Every offer that was ever activated.</summary>
    public List<OfferData> offers = [];
    /// <summary>Shop item ids, one entry for each purchase.</summary>
    public List<int> iapIdsBought = [];
    /// <summary>How often each offer's popup was shown.</summary>
    public List<SerializableKeyValue<IDs.Offer, int>> offerShowed = [];

    /// <summary>Counts one more showing and returns the new count.</summary>
    public int CountShowedOffer(IDs.Offer type) => ++offerShowed.Entry(type, 0).v;

    public int GetNumberOfIAPBought(int id) => iapIdsBought.Count(bought => bought == id);
}
