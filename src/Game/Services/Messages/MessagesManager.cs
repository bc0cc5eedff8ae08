namespace LiveOps.UI;

/// <summary>Toasts and message boxes.</summary>
public sealed class MessagesManager
{
    public static MessagesManager Instance { get; } = new();

    public void ShowToast(string text) { }
}
