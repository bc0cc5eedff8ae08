namespace LiveOps.Data;

/// <summary>The shop's records, for the model that grants purchases.</summary>
public interface IStoreModel
{
    List<int> IapIdsBought { get; }

    /// <summary>Null for an offer that was never activated.</summary>
    OfferData? GetOffer(IDs.Offer id);

    void OnOfferPurchased(IDs.Offer offerId, int packId);
}
