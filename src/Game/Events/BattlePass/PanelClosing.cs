using System.Collections;

namespace LiveOps.UI;

/// <summary>Closes the screens of a season that is over.</summary>
internal static class PanelClosing
{
    /// <summary>Waits for the condition, and then until nothing locks the panel.</summary>
    public static IEnumerator IECloseWhen(this PanelController panel, Func<bool> isOver)
    {
        yield return Pause.Until(isOver);
        while (panel.Displayed)
        {
            panel.Close();
            yield return null;
        }
    }
}
