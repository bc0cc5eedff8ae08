namespace Runtime.UI;

/// <summary>The game scene's interface: everything around the board, and every popup over it.</summary>
public sealed class MainScreen : Component
{
    public ComboDisplay ComboDisplay { get; } = new();

    /// <summary>Whether a popup shows, or waits to be shown.</summary>
    public bool IsBusy(bool queueInvolved) => false;

    /// <summary>Offers one more box for coins or a video.</summary>
    public void ShowPopupAddBox() { }

    /// <summary>Fits background, boxes and tray to the level's layout.</summary>
    public void SetupLevelJamContext(HollberdJamLevelInfo info) { }
}
