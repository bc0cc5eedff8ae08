using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Lets the player choose an avatar and a frame, which the save button applies, and a name, which is kept as typed.</summary>
public sealed partial class PanelEditProfile : AnimatedPanelController
{
    public const int MIN_LENGTH = 3;

    private int m_selectedAvatar;
    private int m_selectedAvatarFrame;

    public static PlayerModel PlayerModel => SaveDataCollection.Instance.player;
    public static BattlePassModel BattlePassModel => SaveDataCollection.Instance.battlePass;

    private static PlayerData Player => PlayerModel.data;
    private bool IsAvatarChanged => m_selectedAvatar != Player.avatar;
    /// <summary>A locked frame can be tried on, but not kept.</summary>
    private bool IsFrameChanged => m_selectedAvatarFrame != Player.avatarFrame && Player.IsAvatarFrameUnlocked(m_selectedAvatarFrame);

    /// <summary>Shows the preview. The chosen frame no longer counts as new.</summary>
    public void SetAvatar(int frameId, int avatarId)
    {
        m_avatarView.Init(frameId, avatarId, 0);
        if (Player.newFrames.Remove(m_selectedAvatarFrame)) DataManager.Instance.Save(now: false);
    }

    public void ValidateBtnSave() => m_btnSave.SetEnable(IsAvatarChanged || IsFrameChanged);

    public void BtnSave_Pressed()
    {
        if (IsAvatarChanged) PlayerModel.SetAvatar(m_selectedAvatar);
        if (IsFrameChanged) PlayerModel.SetAvatarFrame(m_selectedAvatarFrame);
        DataManager.Instance.SaveNow();
        RefreshShownTab();
        ValidateBtnSave();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_tabAvatar.Changed += OnTabChanged;
        m_tabFrame.Changed += OnTabChanged;
        m_inputUserName.Edited += OnNameEdited;
        m_btnSave.Clicked += BtnSave_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_selectedAvatar = Player.avatar;
        m_selectedAvatarFrame = Player.avatarFrame;
        m_inputUserName.Text = Player.userName is { Length: >= MIN_LENGTH } name ? name : "";
        m_txtUserNameError.SetActive(false);
        SetAvatar(m_selectedAvatarFrame, m_selectedAvatar);
        RefreshShownTab();
        ValidateBtnSave();
    }

    private void OnTabChanged(bool isOn)
    {
        if (isOn) RefreshShownTab();
    }

    private void RefreshShownTab()
    {
        if (m_tabAvatar.IsOn) RefreshAvatars();
        else RefreshFrames();
    }

    private void OnNameEdited(string name)
    {
        var isValid = name.Trim().Length >= MIN_LENGTH;
        m_txtUserNameError.SetActive(!isValid);
        if (!isValid) return;
        m_btnSave.SetEnable(true);
        PlayerModel.SetUserName(name);
    }
}
