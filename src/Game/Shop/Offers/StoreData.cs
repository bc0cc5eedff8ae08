using Vantle.Data.JObject;

namespace LiveOps.Data;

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
