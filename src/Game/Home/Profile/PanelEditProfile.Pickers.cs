namespace LiveOps.UI;

// The two pickers share one grid. A choice that is not saved yet outlasts a change of tab.
public sealed partial class PanelEditProfile
{
    /// <summary>Cells that are being filled switch their toggles, which must not count as the player's choice.</summary>
    private bool m_filling;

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
