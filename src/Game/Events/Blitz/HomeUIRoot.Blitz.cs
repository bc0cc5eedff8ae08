/*
 * Passes the join check to the blitz button, if there is one.
 */
namespace LiveOps.UI;

public sealed partial class HomeUIRoot
{
    partial void CheckBlitzJoin() => PageMain.BtnBlitz?.CheckBlitzJoin();
}
