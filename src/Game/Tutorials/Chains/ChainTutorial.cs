using System.Collections;

namespace LiveOps;

/// <summary>A guided tour through a feature, written as a routine that uses the tools of <see cref="TutorialsManager"/>.</summary>
public abstract class ChainTutorial(TutorialId id) : Component
{
    private const float LeastReadingTime = .5f;

    public virtual TutorialId Id => id;
    /// <summary>The chain sets it when its steps are over; the run ends only then.</summary>
    public virtual bool Stopped { get; set; }

    protected static TutorialsManager TutorialsMgr => TutorialsManager.Instance!;
    protected static SaveDataCollection SaveDataCollection => DataManager.Instance.DataCollection;

    public abstract IEnumerator IEProcess();
    /// <summary>True when the chain should run now.</summary>
    public abstract bool ValidateCondition();

    /// <summary>Swallows taps until the next press.</summary>
    protected static IEnumerator IEWaitForTap()
    {
        yield return IEWaitFor(static () => Input.PointerWentDown && Time.FrameNumber != TutorialsMgr.LastTapFrame, _LockControl: true);
        TutorialsMgr.LastTapFrame = Time.FrameNumber;
    }

    /// <summary>Waits for unscaled seconds, and swallows taps meanwhile when asked.</summary>
    protected static IEnumerator IEWaitFor(float _Duration, bool _LockControl)
    {
        var end = Time.UnscaledNow + _Duration;
        yield return IEWaitFor(() => Time.UnscaledNow >= end, _LockControl);
    }

    /// <summary>Waits until the condition holds, and swallows taps meanwhile when asked.</summary>
    protected static IEnumerator IEWaitFor(ConditionalDelegate _Condition, bool _LockControl)
    {
        if (_LockControl) TutorialsMgr.waiting = true;
        yield return Pause.Until(_Condition.Invoke);
        if (_LockControl) TutorialsMgr.waiting = false;
    }

    /// <summary>Shows a text at this height from the middle. Without the tap it stays until <see cref="HideDialog"/>.</summary>
    protected static IEnumerator IEShowDialog(string pMessage, Vector2 position, bool _RequireTapToExit)
    {
        var panel = TutorialsMgr.PanelTutorial;
        yield return Pause.While(() => panel.PanelDialog.Displayed);
        panel.ShowPanelDialog(pMessage, position);
        yield return IEWaitFor(LeastReadingTime, _LockControl: true);
        if (!_RequireTapToExit) yield break;
        yield return IEWaitForTap();
        HideDialog();
        yield return Pause.While(() => panel.PanelDialog.Displayed);
    }

    protected static void HideDialog() => TutorialsMgr.PanelTutorial.PanelDialog.Back();
}
