/*
 * Stages the profile editor and the name popup over home at level 4. ShowFrames opens the editor
 * and switches to its second tab, which both frame stages build on.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Vantle.UI;

namespace Stages;

/// <summary>The player's avatar, frame and name.</summary>
[Stages]
public static class ProfileStages
{
    /// <summary>
    /// The name mixes a markup tag with Cyrillic and Japanese letters, to show how the editor
    /// displays such input.
    /// </summary>
    public static Stage Avatars => AtHome.Stage(4,
        static _ => HomeUIRoot.PanelHome!.Open<PanelEditProfile>(),
        static data => data.PlayerData.userName = "<b>Юки 雪");

    public static Stage Frames => AtHome.Stage(4, static _ => ShowFrames(), static data => data.PlayerModel.UnlockAvatarFrame(5, -1));

    /// <summary>A locked one was tapped.</summary>
    public static Stage LockedFrame => AtHome.Stage(4, static _ =>
    {
        ShowFrames();
        // Works only after ShowFrames, since First throws when no cell with this id is in the
        // scene.
        var frame = Scenes.FindAll<FrameSelection>().First(static cell => cell.Id == 7);
        frame.IsSelected = true;
        // The cell is selected first and tapped after a delay, so the two steps stay apart.
        DataManager.Instance.After(1, () => frame.OnPointerClick(new()));
    });

    public static Stage Name => AtHome.Stage(4, static _ => HomeUIRoot.PanelHome!.Open<PopupEditUserName>());

    private static void ShowFrames()
    {
        var panel = HomeUIRoot.PanelHome!.Open<PanelEditProfile>()!;
        panel.Owner.GetInChildren<CustomToggleGroup>()!.toggles[1].IsOn = true;
    }
}
