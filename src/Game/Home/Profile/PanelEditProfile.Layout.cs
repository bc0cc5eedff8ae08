/*
 * Builds the widgets of the profile popup and places them. Field initializers create most of them
 * with the panel itself; Build then adds the tabs and a first cell for each picker, and hands the
 * panel with its contents to Theme.Popup. Both pickers share m_grid, which Fill empties and
 * refills for the shown tab.
 */
namespace LiveOps.UI;

public sealed partial class PanelEditProfile
{
    private const float FieldWidth = 560, FieldX = 145, Gap = 14;
    /// <summary>What the grid of choices holds at full size. One more row makes it a little smaller.</summary>
    private const int Columns = 4, Rows = 3;

    private readonly List<AvatarSelection> m_avatarSelections = [];
    private readonly List<FrameSelection> m_frameSelections = [];
    private readonly JustButton m_btnSave = Theme.Button("", width: 520, height: 150).Named("Save").Localize(LocalizationCommon.Save);
    private readonly TextField m_inputUserName = NameField.Build(FieldWidth);
    private readonly Label m_txtUserNameError = NameField.Error(FieldWidth);
    private readonly AvatarView m_avatarView = ContestParts.Avatar(264);
    /// <summary>
    /// Four cells have only three gaps between them, hence the subtracted Gap: 4 * 218 - 14 = 858
    /// wide and 3 * 218 - 14 = 640 high. Fill scales the grid to 3 / 4 once more than 12 cells are
    /// active.
    /// </summary>
    private readonly SceneObject m_grid =
        Ui.Box("Choices", Columns * (AvatarSelection.Side + Gap) - Gap, Rows * (AvatarSelection.Side + Gap) - Gap).Pivot(.5f, 1);
    /// <summary>
    /// Build must set both tabs, as OnCreated subscribes to them and RefreshShownTab reads
    /// m_tabAvatar.
    /// </summary>
    private JustToggle m_tabAvatar = null!;
    private JustToggle m_tabFrame = null!;

    public static SceneObject Build()
    {
        var panel = new PanelEditProfile();
        var tabs = Theme.Tabs(760, "Avatars", "Frames");
        panel.m_tabAvatar = tabs.toggles[0].Localize(LocalizationCommon.Avatar);
        panel.m_tabFrame = tabs.toggles[1].Localize(LocalizationCommon.Frame);

        // One group for both kinds of cell.
        var group = new ToggleGroup();
        panel.m_avatarSelections.Add(AvatarSelection.Build(group));
        panel.m_frameSelections.Add(FrameSelection.Build(group));
        panel.m_grid.With([
            group,
            new GridLayout
            {
                CellSize = new(AvatarSelection.Side),
                Spacing = new(Gap),
                Columns = Columns,
                Alignment = Alignment.UpperCenter,
            },
            panel.m_avatarSelections[0],
            panel.m_frameSelections[0],
        ]);
        // The error label fits between the field, which ends at 204 + 116 = 320, and the tabs at
        // 410.
        return Theme.Popup(panel, "", 980, 1450, [
            panel.m_avatarView.Top(128).Shift(-300, 0).Follows(2),
            Ui.Text("", 38, ContestParts.Ink).Width(FieldWidth).Top(144).Shift(FieldX, 0).Localize(LocalizationCommon.Enter_your_name),
            panel.m_inputUserName.Top(204).Shift(FieldX, 0),
            panel.m_txtUserNameError.Top(326).Shift(FieldX, 0).Localize(ProfileTexts.NameTooShort, MIN_LENGTH),
            tabs.Top(410),
            panel.m_grid.Top(548),
            panel.m_btnSave.Bottom(78),
        ]).LocalizeTitle(LocalizationCommon.Edit_Profile).Owner;
    }
}
