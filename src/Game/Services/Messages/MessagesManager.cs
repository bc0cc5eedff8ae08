namespace LiveOps.UI;

/// <summary>Short messages over whatever is shown.</summary>
public sealed class MessagesManager : Component
{
    /// <summary>Above all popups, below the cover between scenes.</summary>
    private const int Order = 900;
    private static MessagesManager? s_instance;
    private readonly Toast m_toastMsg = Toast.Build();

    static MessagesManager() => App.Stopped += static () => s_instance = null;

    /// <summary>Made when first asked for; it outlives all scenes.</summary>
    public static MessagesManager Instance => s_instance ??= Create();

    private static MessagesManager Create()
    {
        var messages = new MessagesManager();
        Scenes.Kept.Add(Ui.Screen("Messages", Order).With(Ui.Box("Units").With(new PictureUnits(), messages, messages.m_toastMsg)));
        return messages;
    }

    /// <summary>A line that floats up and fades. It takes the place of an earlier one; an empty text shows nothing.</summary>
    public void ShowToast(string text)
    {
        if (text.Length > 0) m_toastMsg.Show(text);
    }
}
