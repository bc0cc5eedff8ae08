using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the shop.</summary>
public sealed class StoreData : JObjectData
{
    /// <summary>Shop items, one entry for each purchase.</summary>
    public List<int> iapIdsBought = [];
}

/// <summary>What the player has bought, for other models.</summary>
public interface IStoreModel
{
    List<int> IapIdsBought { get; }
}

/// <summary>Remembers purchases. Special offers are closed.</summary>
public sealed class StoreModel : JObjectModel<StoreData>, IStoreModel
{
    public List<int> IapIdsBought => data.iapIdsBought;
}
