namespace LiveOps.UI;

/// <summary>The home button of a contest that can only be entered online.</summary>
public abstract class OnlineContestButton : TeaseableFeatureButton
{
    /// <summary>True when the game is online; otherwise a toast tells the player.</summary>
    public static bool CheckOnline()
    {
        if (WebRequestHelper.IsOnline) return true;
        MessagesManager.Instance.ShowToast(LocalizationCommon.Require_internet_connection);
        return false;
    }

    /// <summary>Shows the present state of the contest, or the lock.</summary>
    public void Refresh()
    {
        if (CheckUnlockStatus()) ShowState();
    }

    /// <summary>An open contest shines.</summary>
    public override bool CheckUnlockStatus()
    {
        var unlocked = base.CheckUnlockStatus();
        if (unlocked) Face.Icon.Look = Look.Shiny;
        return unlocked;
    }

    protected override void OnCreated() => m_btnShowPopup.Clicked += () =>
    {
        if (IsUnlocked && CheckOnline() && HomeUIRoot.PanelHome is { } home) Open(home);
    };

    protected override void ShowLock()
    {
        base.ShowLock();
        Face.ShowWord(LocalizationCommon.Level_X, TagColor.Dark, UnlockLevel);
    }

    /// <summary>Shows what has happened while another page was open. Those that listen for events subscribe first.</summary>
    protected override void OnEnabled() => Refresh();

    protected abstract void ShowState();

    protected abstract void Open(PanelHome home);
}
