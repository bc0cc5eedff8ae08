using LiveOps.Data;

namespace LiveOps.UI;

public sealed partial class PageMain
{
    /// <summary>Null unless the delivery championship is teased or has a round.</summary>
    public DeliveryChampButton? BtnDeliveryChamp => GetSideMenuButton<DeliveryChampButton>(LiveOpsFeature.DeliveryChamp);
}
