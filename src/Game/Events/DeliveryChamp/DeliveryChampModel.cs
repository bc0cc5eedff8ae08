using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the delivery championship.</summary>
public sealed class DeliveryChampData : JObjectData;

/// <summary>The four-day championship. It is closed.</summary>
public sealed class DeliveryChampModel : JObjectModel<DeliveryChampData>
{
    public bool IsActivated => false;
    public bool IsInProgress => false;
    public int TeaseLevel => QuestsModel.Never;
    public int UnlockLevel => QuestsModel.Never;
}
