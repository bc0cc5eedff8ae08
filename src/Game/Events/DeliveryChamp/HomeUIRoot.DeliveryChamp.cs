/*
 * Passes the join check to the championship's button, if there is one.
 */
namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    partial void CheckDeliveryChampJoin() => PageMain.BtnDeliveryChamp?.CheckDeliveryChampJoin();
}
