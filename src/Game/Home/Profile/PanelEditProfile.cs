using Runtime.UI;

namespace LiveOps.UI;

/// <summary>Lets the player choose an avatar and a frame, which the save button applies, and a name, which is kept as typed.</summary>
public sealed partial class PanelEditProfile : AnimatedPanelController
{
    public const int MIN_LENGTH = 3;

    private int m_selectedAvatar;
    private int m_selectedAvatarFrame;
    /// <summary>What the field held last, without letters that were still being composed.</summary>
    private string m_typedName = "";
    /// <summary>The last name that no deleting has shortened since the panel opened or the button saved.</summary>
    private string m_fullName = "";

    /// <summary>Cells that are being filled switch their toggles, which must not count as the player's choice.</summary>
    private bool m_filling;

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
        m_fullName = Player.userName;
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
        m_typedName = m_inputUserName.Text;
        m_fullName = Player.userName;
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
        if (isValid) m_btnSave.SetEnable(true);
        if (!m_inputUserName.IsComposing) KeepName(name, isValid);
    }

    /// <summary>
    /// Keeps each valid name as it is typed. Once the player has deleted too much of it, the name from before the deleting comes back.
    /// </summary>
    private void KeepName(string name, bool isValid)
    {
        if (isValid && !IsShortened(m_typedName, name)) m_fullName = name;
        m_typedName = name;
        PlayerModel.SetUserName(isValid ? name : m_fullName);
    }

    /// <summary>True if the name is what deleting leaves of another one.</summary>
    private static bool IsShortened(string from, string name)
    {
        var deleted = from.Length - name.Length;
        return deleted > 0 && Enumerable.Range(0, name.Length + 1).Any(at => from.Remove(at, deleted) == name);
    }

    // The two pickers share one grid. A choice that is not saved yet outlasts a change of tab.

    /// <summary>Whether the item comes with the purchase of the battle pass.</summary>
    public static bool IsBattlePassExclusiveItem(IDs.RwType type, int id) => DataConfigCollection.Instance.IsBattlePassExclusive(type, id);

    public void RefreshAvatars()
    {
        var ids = Offered(IDs.RwType.r_Avatar, AssetsCollection.Instance.avatars.Count).Where(Player.IsAvatarUnlocked);
        Fill(m_avatarSelections, ids, Player.avatar, m_selectedAvatar, cell => m_selectedAvatar = cell.Id);
    }

    public void RefreshFrames()
    {
        var ids = Offered(IDs.RwType.r_AvatarFrame, AssetsCollection.Instance.frameTemplates.Count);
        Fill(m_frameSelections, ids, Player.avatarFrame, m_selectedAvatarFrame, cell =>
        {
            m_selectedAvatarFrame = cell.Id;
            cell.SetActiveNotif(false);
        });
        foreach (var cell in m_frameSelections)
        {
            cell.SetActiveLock(!Player.IsAvatarFrameUnlocked(cell.Id));
            cell.SetActiveNotif(Player.newFrames.Contains(cell.Id));
        }
    }

    /// <summary>The items of the battle pass are listed only while it runs.</summary>
    private static IEnumerable<int> Offered(IDs.RwType type, int count) =>
        Enumerable.Range(0, count).Where(id => BattlePassModel.IsEventActivated || !IsBattlePassExclusiveItem(type, id));

    private void Fill<T>(List<T> pool, IEnumerable<int> ids, int inUse, int chosen, Action<T> choose) where T : AvatarSelection
    {
        m_filling = true;
        m_avatarSelections.Free();
        m_frameSelections.Free();
        foreach (var id in ids)
        {
            var cell = pool.Obtain(m_grid);
            cell.Init(id, id == inUse, () => OnCellToggled(cell, choose));
            cell.IsSelected = id == chosen;
            cell.Named($"Choice {id}").Scale(1).SetActive(true);
        }
        m_grid.Scale(pool.Count(static cell => cell.Owner.ActiveSelf) > Columns * Rows ? Rows / (Rows + 1f) : 1);
        m_filling = false;
    }

    private void OnCellToggled<T>(T cell, Action<T> choose) where T : AvatarSelection
    {
        if (m_filling || !cell.IsSelected) return;
        choose(cell);
        SetAvatar(m_selectedAvatarFrame, m_selectedAvatar);
        ValidateBtnSave();
    }
}

/// <summary>Texts of the profile panel.</summary>
public static class ProfileTexts
{
    public static readonly Phrase NameTooShort = new(nameof(ProfileTexts));
    /// <summary>Names an event or a chest.</summary>
    public static readonly Phrase FrameOrigin = new(nameof(ProfileTexts));
}
