namespace LiveOps.UI;

public sealed partial class PanelEditProfile
{
    private const float FieldWidth = 560, FieldX = 145;

    private readonly List<AvatarSelection> m_avatarSelections = [];
    private readonly List<FrameSelection> m_frameSelections = [];
    private readonly JustButton m_btnSave = Theme.Button("", width: 520, height: 150).Named("Save").Localize(LocalizationCommon.Save);
    private readonly TextField m_inputUserName = NameField.Build(FieldWidth);
    private readonly Label m_txtUserNameError = NameField.Error(FieldWidth);
    private readonly AvatarView m_avatarView = ContestParts.Avatar(264);
    private readonly SceneObject m_grid = Ui.Box("Choices", 4 * AvatarSelection.Side + 3 * 14, 3 * AvatarSelection.Side + 2 * 14);
    private JustToggle m_tabAvatar = null!;
    private JustToggle m_tabFrame = null!;

    public static SceneObject Build()
    {
        var panel = new PanelEditProfile();
        var tabs = Theme.Tabs(760, "Avatars", "Frames");
        panel.m_tabAvatar = tabs.toggles[0].Localize(LocalizationCommon.Avatar);
        panel.m_tabFrame = tabs.toggles[1].Localize(LocalizationCommon.Frame);

        var group = new ToggleGroup();
        panel.m_avatarSelections.Add(AvatarSelection.Build(group));
        panel.m_frameSelections.Add(FrameSelection.Build(group));
        panel.m_grid.With([
            group,
            new GridLayout { CellSize = new(AvatarSelection.Side), Spacing = new(14), Columns = 4 },
            panel.m_avatarSelections[0],
            panel.m_frameSelections[0],
        ]);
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
