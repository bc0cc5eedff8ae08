/*
 * Registers the builders of the profile panel and the name popup under their class names.
 */
using LiveOps.UI;

namespace LiveOps;

public static partial class GameScenes
{
    static partial void DefineProfile()
    {
        Assets.Register(nameof(PanelEditProfile), PanelEditProfile.Build);
        Assets.Register(nameof(PopupEditUserName), PopupEditUserName.Build);
    }
}
