using System.Collections;

namespace LiveOps.UI;

/// <summary>Closes the screens of events and offers that are over.</summary>
internal static class PanelClosing
{
    /// <summary>
    /// Closes the panel whenever the condition holds, also while it waits below another one, but not while it moves or something locks it.
    /// Call it once for each instance.
    /// </summary>
    public static void CloseWhen(this PanelController panel, Func<bool> isOver, Action? onClosed = null)
    {
        TimerEventsInScene.Instance.StartRoutine(IEWatch());

        IEnumerator IEWatch()
        {
            while (panel.IsAlive())
            {
                if (IsOpen() && isOver() && panel.CanPop(out _))
                {
                    panel.Close();
                    if (!IsOpen()) onClosed?.Invoke();
                }
                yield return null;
            }
        }

        bool IsOpen() => panel.ParentPanel?.Panels.Contains(panel) == true;
    }
}
