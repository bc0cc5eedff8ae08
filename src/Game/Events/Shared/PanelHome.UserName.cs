namespace LiveOps.UI;

// Contests that show the player among others first ask for a name.
public sealed partial class PanelHome
{
    /// <summary>
    /// Runs <paramref name="show"/> as soon as the player has a name. Returns what it shows, or the dialog that asks for the name;
    /// closing that without one shows nothing.
    /// </summary>
    internal PanelController? WithUserName(Func<PanelController?> show)
    {
        if (HasUserName) return show();
        if (Open<PopupEditUserName>() is not { } dialog) return null;
        m_blockQueue = true;
        dialog.onDidHide = () =>
        {
            dialog.onDidHide = null;
            m_blockQueue = false;
            if (HasUserName) show();
        };
        return dialog;
    }

    private static bool HasUserName => !string.IsNullOrEmpty(PlayerModel.UserName);
}
