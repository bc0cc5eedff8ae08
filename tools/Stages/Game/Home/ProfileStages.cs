using LiveOps.UI;
using Vantle.UI;

namespace Stages;

/// <summary>The player's avatar, frame and name.</summary>
[Stages]
public static class ProfileStages
{
    public static Stage Avatars => AtHome.Stage(4,
        static _ => HomeUIRoot.PanelHome!.Open<PanelEditProfile>(),
        static data => data.PlayerData.userName = "<b>Юки 雪");

    public static Stage Frames => AtHome.Stage(4, static _ =>
    {
        var panel = HomeUIRoot.PanelHome!.Open<PanelEditProfile>()!;
        panel.Owner.GetInChildren<CustomToggleGroup>()!.toggles[1].IsOn = true;
    }, static data => data.PlayerModel.UnlockAvatarFrame(5, -1));

    public static Stage Name => AtHome.Stage(4, static _ => HomeUIRoot.PanelHome!.Open<PopupEditUserName>());
}
