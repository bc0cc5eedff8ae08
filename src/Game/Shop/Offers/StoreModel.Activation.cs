namespace LiveOps.Data;

// When an offer goes on sale.
public sealed partial class StoreModel
{
    /// <summary>Activates every offer that starts by itself and may start now.</summary>
    public void AutoActiveOffers()
    {
        foreach (var row in Remote.special_offers.value)
            if (!row.manualActive) ActiveOffer(row);
        offersInitialized = true;
        onOffersInitialized?.Invoke();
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
        var isRunning = now >= offer.startAt && (offer.endAt <= 0 || now < offer.endAt);
        var isCoolingDown = (row.cooldown >= 1 && offer.cooldown > 0) || now < (long)offer.endAt + row.cooldown;
        return !isRunning && !isCoolingDown;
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
