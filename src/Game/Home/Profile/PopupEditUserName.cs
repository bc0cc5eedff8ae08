/*
 * Lets the player type a name, checks its length and stores it in the player model. Build lays out
 * the parts, OnCreated wires the events, and OnEnabled loads the saved name and avatar afresh
 * whenever the popup comes on. The button and the field's own submit both end in BtnOk_Pressed,
 * which judges the trimmed copy in m_userName and not the field itself, so whatever changes the
 * field must keep that copy in step.
 */
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Asks for a name before the player is first shown among others. Without one, the contest does not open.</summary>
public sealed class PopupEditUserName : AnimatedPanelController, ILeadsOn
{
    /// <summary>
    /// Taken from the profile panel, so that one limit rules both places.
    /// </summary>
    public const int MIN_LENGTH = PanelEditProfile.MIN_LENGTH;

    private const float FieldWidth = 700;

    private readonly JustButton m_btnOk = Theme.Button("", width: 480, height: 150).Named("OK").Localize(LocalizationCommon.Submit);
    private readonly TextField m_inputName = NameField.Build(FieldWidth);
    private readonly Label m_txtError = NameField.Error(FieldWidth);
    private readonly AvatarView m_avatarView = ContestParts.Avatar(240);
    private string m_userName = "";

    private static PlayerModel m_playerModel => DataManager.Instance.PlayerModel;

    public static SceneObject Build()
    {
        var popup = new PopupEditUserName();
        return Theme.Popup(popup, "", 900, 930, [
            popup.m_avatarView.Top(124).Follows(2),
            Ui.Text("", 46, TextStyle.Body).Height(90).FillWidth(80).Top(370).Localize(LocalizationCommon.Enter_your_name_Msg),
            popup.m_inputName.Top(474),
            popup.m_txtError.Top(600).Localize(LocalizationCommon.Your_name_Min_Length, MIN_LENGTH),
            popup.m_btnOk.Bottom(100).Follows(3),
        ]).LocalizeTitle(LocalizationCommon.Enter_your_name).Owner;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnOk.Clicked += BtnOk_Pressed;
        m_inputName.Edited += OnNameEdited;
        m_inputName.Submitted += _ => BtnOk_Pressed();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_inputName.Text = m_playerModel.UserName ?? "";
        // Set here too, so that confirming before any typing judges the name on show and not one
        // left from an earlier opening.
        m_userName = m_inputName.Text.Trim();
        m_txtError.SetActive(false);
        m_avatarView.SetAvatar(m_playerModel.AvatarFrame, m_playerModel.Avatar);
        m_inputName.TakeFocus();
    }

    /// <summary>Typing takes the error away; only confirming brings it up.</summary>
    private void OnNameEdited(string text)
    {
        // Spaces at the ends do not count towards the length: " Al " is 2 long here.
        m_userName = text.Trim();
        if (m_userName.Length >= MIN_LENGTH) m_txtError.SetActive(false);
    }

    private void BtnOk_Pressed()
    {
        if (m_userName.Length < MIN_LENGTH)
        {
            m_txtError.SetActive(true);
            m_inputName.TakeFocus(); // the player types on
            return;
        }
        // The model must have the name before SaveNow, or the save would go out without it.
        m_playerModel.SetUserName(m_userName);
        DataManager.Instance.SaveNow();
        Close();
    }
}
