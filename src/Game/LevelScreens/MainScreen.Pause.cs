using LiveOps.UI;
using Runtime.Manager;

namespace Runtime.UI;

/// <summary>The pause, by its button or the Escape key. One that is asked for too early comes as soon as it may.</summary>
public sealed partial class MainScreen
{
    /// <summary>The player waits for a pause. What acts by itself on the board leaves it the next turn.</summary>
    public bool WantsToPause { get; private set; }

    private bool IsPauseButtonInReach =>
        Input.AllAt(WorldPoint.ScreenArea(_pauseButton.Rect).Center) is [var top, ..] && top.GetInParents<JustButton>() == _pauseButton;

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!WantsToPause) return;
        if (IsBusy(queueInvolved: true) || IsLeavingGameplay) WantsToPause = false; // the game stands still anyway, or is over
        else if (IsPauseButtonInReach) OnPauseButtonPressed();
    }

    /// <summary>A level that is decided cannot be quit any more.</summary>
    private void OnPauseButtonPressed()
    {
        WantsToPause = GameDirector.Instance is not { MayPlayerAct: true, CacheHoles.IsFullHoleOccupied: false };
        if (!WantsToPause) Show<PopupPause>();
    }

    /// <summary>
    /// Escape presses the pause button, and waits for the end of a lesson that lies over it. It means nothing here when an advertisement
    /// or anything else does.
    /// </summary>
    protected override void OnBackKey()
    {
        if (IsPauseButtonInReach) _pauseButton.Click();
        else WantsToPause |= TutorialManager.Instance.IsBusy;
    }
}
