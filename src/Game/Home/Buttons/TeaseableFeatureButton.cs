namespace LiveOps.UI;

/// <summary>A feature button that shows before its feature opens: grey and locked, and a tap tells the level that it needs.</summary>
public abstract class TeaseableFeatureButton : UnlockableFeatureButton
{
    /// <summary>The player's level from which the locked button shows.</summary>
    public virtual int TeaseLevel => Feature.TeaseLevel;

    public override bool CheckUnlockStatus()
    {
        var unlocked = IsUnlocked;
        var teased = IsEnabled && !unlocked && Data.PlayerData.level >= TeaseLevel;
        m_btnShowPopup.Clicked -= ShowTeaseToast;
        if (teased)
        {
            m_btnShowPopup.Clicked += ShowTeaseToast;
            ShowLock();
        }
        else
        {
            Face.HideLock();
        }
        Owner.SetActive(unlocked || teased);
        return unlocked;
    }

    /// <summary>Turns the face grey and names the level that opens the feature. A button with words of its own overrides it.</summary>
    protected virtual void ShowLock() => Face.ShowLocked(UnlockLevel);

    public void ShowTeaseToast() => MessagesManager.Instance.ShowToast(LocalizationCommon.Unlock_at_level_x, UnlockLevel);
}
