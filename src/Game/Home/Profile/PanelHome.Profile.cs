/*
 * Gives the home panel's hook a name popup made from its template.
 */
namespace LiveOps.UI;

public sealed partial class PanelHome
{
    partial void GetUserNameDialog(ref PanelController? dialog) => dialog = Template<PopupEditUserName>();
}
