namespace Vantle.UI;

/// <summary>
/// Log lines that begin with a panel's name: <c>this.Log("Opened")</c>. As members they would hide the engine's log in every panel.
/// </summary>
public static class PanelLog
{
    public static void Log(this PanelStack stack, string pMessage) =>
        Debug.Log($"<color=yellow><b>[{stack.Name}]:</b></color>{pMessage}");

    public static void LogError(this PanelStack stack, string pMessage) =>
        Debug.LogError($"<color=red><b>[{stack.Name}]:</b></color>{pMessage}");
}
